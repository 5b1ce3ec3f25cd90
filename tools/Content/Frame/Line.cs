namespace Korvanta.ContentBuilder;

/// <summary>One line of a source file with the lines that belong to it. See content/README.md for the form.</summary>
public sealed class Line(string file, int number, string key, string value)
{
    public string File => file;
    public int Number => number;
    public string Key => key;
    public string Value => value;
    public List<Line> Children { get; } = [];

    /// <summary>Where to look, as editors understand it.</summary>
    public string Place => $"{file}:{number}";

    /// <summary>The value of the first line below with this key.</summary>
    public string? this[string key] => Find(key)?.Value;

    public Line? Find(string key) => Children.Find(line => line.Key == key);

    public IEnumerable<Line> All(string key) => Children.Where(line => line.Key == key);

    public string Need(string key) => this[key] ?? throw new ContentException(this, $"\"{key}\" is missing");

    public override string ToString() => value.Length == 0 ? key : $"{key} {value}";
}

/// <summary>A source that cannot be read; the place says where.</summary>
public sealed class ContentException(string place, string text) : Exception(text)
{
    public ContentException(Line line, string text) : this(line.Place, text) { }

    public string Place => place;
}
