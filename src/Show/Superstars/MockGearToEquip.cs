namespace Korvanta.Superstars;

/// <summary>A gear item that a superstar's gear level asks for, and how often.</summary>
public class MockGearToEquip
{
    public SecureString? Id { get; set; }
    public SecureInt Count { get; set; } = 0;
    public SecureInt GearLevel { get; set; } = 0;
}
