using System.Xml.Serialization;

namespace Korvanta.Data;

public static partial class StorageManager
{
    public static string TemporaryCachePath => Folders.Cache;

    /// <summary>No draft is needed: the other slot keeps the save while this one is written.</summary>
    public static void WriteToLocation(string pathName, string temporaryPathName, byte[] data) => WriteToLocation(pathName, data);

    public static void WriteXmlToLocation(string pathName, string temporaryPathName, object data) => WriteXmlToLocation(pathName, data);
    public static void WriteXml(string saveName, object data) => WriteXmlToLocation(GetLocationForName(saveName), data);

    public static void WriteXmlToLocation(string savePath, object data)
    {
        using var stream = new MemoryStream();
        new XmlSerializer(data.GetType()).Serialize(stream, data);
        WriteToLocation(savePath, stream.ToArray());
    }

    public static T ReadXml<T>(string saveName) => ReadXmlFromLocation<T>(GetLocationForName(saveName));
    public static T ReadXmlFromLocation<T>(string savePath) => ReadNewest(savePath, GetDeserializedObject<T>, check: true);
    public static object ReadXml(string fileName, Type type) => ReadXmlFromLocation(GetLocationForName(fileName), type);
    public static object ReadXmlFromLocation(string pathName, Type type) => ReadNewest(pathName, data => Parse(data, type), check: true);

    /// <summary>Takes the newest that can be parsed, whatever its digest says.</summary>
    public static object ReadXmlWithoutChecking(string fileName, Type type) => ReadXmlFromLocationWithoutChecking(GetLocationForName(fileName), type);

    public static object ReadXmlFromLocationWithoutChecking(string pathName, Type type) =>
        ReadNewest(pathName, data => Parse(data, type), check: false);

    public static T GetDeserializedObject<T>(byte[] data) => (T)Parse(data, typeof(T));
}
