using System.Globalization;
using System.Xml;
using System.Xml.Serialization;

namespace Korvanta.Data;

/// <summary>Sets members of the other components of its node from a shipped document: whatever is named "Component.Member"
/// in the chosen element, attribute or child.</summary>
public class XMLConfigurator : Component
{
    /// <summary>On: the log tells what is set, and what is passed over.</summary>
    public static bool DebugLogging { get; set; }

    /// <summary>The document's path, ".xml", and the XPath of the element.</summary>
    public string XMLConfigPath { get; set; } = "";

    /// <summary>On: nothing is set any more.</summary>
    public bool Awaken { get; set; }

    protected override void Created()
    {
        if (Awaken || XMLConfigPath.Split(".xml") is not [var path, var xPath]) return;
        Log($"xmlDocumentPath: {path}");
        Log($"xPath: {xPath}");
        if (XMLCache.GetXMLDocument(path) is not { } document) Log("Failed to load xmlDocument");
        else if (document.SelectSingleNode(xPath) is not { } node) Log($"Failed to find node by: {xPath}");
        else PopulateFromNode(node);
    }

    public virtual void PopulateFromNode(XmlNode node)
    {
        Log($"node: {node.Name}");
        PopulateFromAttributes(node);
        PopulateFromChildNodes(node);
    }

    public virtual void PopulateFromAttributes(XmlNode node)
    {
        foreach (XmlAttribute attribute in node.Attributes!)
            if (attribute.Name.Split('.') is [var component, var member]) PopulateFieldFromAttribute(component, member, attribute);
    }

    public virtual void PopulateFieldFromAttribute(string componentName, string fieldName, XmlAttribute attribute)
    {
        Log($"attribute: {attribute.Name}");
        var component = Find(componentName);
        if (component == null) return;
        if (component.GetType().GetField(fieldName) is { } field) field.SetValue(component, ConvertToType(attribute.Value, field.FieldType));
        else if (component.GetType().GetProperty(fieldName) is { CanWrite: true } property)
            property.SetValue(component, ConvertToType(attribute.Value, property.PropertyType));
        else Log($"field/property {fieldName} not found");
    }

    public virtual void PopulateFromChildNodes(XmlNode node)
    {
        foreach (XmlNode child in node.ChildNodes)
            if (child.Name.Split('.') is [var component, var member]) PopulateFieldFromChildNode(component, member, child);
    }

    public virtual void PopulateFieldFromChildNode(string componentName, string fieldName, XmlNode child)
    {
        Log($"child: {child.Name}");
        var component = Find(componentName);
        if (component != null && component.GetType().GetField(fieldName) is { } field)
            field.SetValue(component, DeserializeFromNode(child, field.FieldType));
    }

    public static object? DeserializeFromNode(XmlNode node, Type t) =>
        new XmlSerializer(t, new XmlRootAttribute(node.Name)).Deserialize(new XmlNodeReader(node));

    public static object ConvertToType(string value, Type t) =>
        t.IsEnum ? Enum.Parse(t, value) : Convert.ChangeType(value, t, CultureInfo.InvariantCulture);

    public static void Log(string s)
    {
        if (DebugLogging) Engine.Log.Info(s);
    }

    // Of two components of the type neither is meant.
    Component? Find(string name)
    {
        var all = new List<Component>();
        Node.GetAll(all, hidden: true);
        var found = all.FindAll(component => component.Node == Node && component.GetType().Name == name);
        if (found.Count == 1) return found[0];
        Log($"component {name} not found");
        return null;
    }
}
