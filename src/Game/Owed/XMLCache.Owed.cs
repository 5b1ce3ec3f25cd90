using System.Xml;
using Engine.Content;

namespace Korvanta.Data;

/// <summary>Documents that ship with the game, each parsed once.</summary>
public static class XMLCache
{
    static readonly Dictionary<string, XmlDocument> documents = [];

    /// <summary>Null when there is none, or when it is no XML; then the next call tries again.</summary>
    public static XmlDocument? GetXMLDocument(string path)
    {
        if (documents.TryGetValue(path, out var known)) return known;
        if (Assets.Find<string>(path) is not { } text) return null;
        var document = new XmlDocument { XmlResolver = null };
        try { document.LoadXml(text); }
        catch (XmlException error)
        {
            Log.Info(error.Message);
            return null;
        }
        return documents[path] = document;
    }

    public static void Clear() => documents.Clear();
}
