using System.Numerics;
using Figures;
using Figures.Posing;
using Korvanta.Match.Actors;

// LOOKS MOTIONS PICTURE [NAME...]: the performers of a file in their own poses, or those named.
var looks = Look.Load(args[0]);
var motions = Motion.Load(args[1]);
using var studio = new Studio();
studio.Look(new(0, 1.25f, -4.6f), new(0, 1.02f, 0), 28);
var pictures = new List<Engine.World.Picture>();
foreach (var look in looks.Where(l => args.Length < 4 || args[3..].Any(l.Name.Contains)))
{
    var figure = new Figure(look, entrance: true);
    var actor = new Actor(figure, Matrix4x4.CreateRotationY(MathF.PI + 0.2f));
    Actor.Play(motions[look.Word("pose", "stance")], 0.2f, actor);
    var model = figure.Stand(look.Name);
    actor.Wear(model);
    var face = model.Need<Face>();
    (face.Mood, face.Target) = ((Mood)look["mood"], studio.Camera.Node);
    face.Settle();
    pictures.Add(studio.Shoot(300, 560));
    model.DestroyNow();
    figure.Destroy();
}
File.WriteAllBytes(args[2], Studio.Sheet(pictures, 8).ToPng());
