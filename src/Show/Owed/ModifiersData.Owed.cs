namespace Korvanta.Match.Sim;

public partial class ModifiersData
{
    public Modifier? GetModifierByID(string? id) => Modifiers.Find(modifier => modifier.IDProxy == id);
}
