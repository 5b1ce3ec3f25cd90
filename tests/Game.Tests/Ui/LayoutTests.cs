using Engine;
using Engine.Ui;
using Korvanta.Ui.Kit;

public sealed class LayoutTests
{
    /// <summary>Every layout and every sample: unknown names, bad values, fields that nothing fills. Pictures come with the content.</summary>
    [Fact]
    public void All_layouts_are_sound()
    {
        var written = Log.Written;
        Log.Written = null;
        try
        {
            _ = Brand.Of("Fen"); // brings the game's own parts along
            var faults = new List<string>();
            foreach (var name in Layout.Names)
            {
                // The layout of an abstract class is seen through its heirs.
                if (typeof(Brand).Assembly.GetTypes().Any(type => type.Name == name && type.IsAbstract)) continue;
                faults.AddRange(Layout.Faults(name));
                if (Layout.Need(name).Get<Box>() == null) continue;
                foreach (var sample in Gallery.Samples(name)) Gallery.Png(Gallery.Make(name, sample, faults), 256, 144);
            }
            Assert.True(faults.TrueForAll(fault => fault.Contains("no picture ")), string.Join('\n', faults.Distinct()));
        }
        finally { Log.Written = written; }
    }
}
