namespace Korvanta.Core;

/// <summary>A source of the date.</summary>
public interface ITimeProvider
{
    DateTime Now();
}
