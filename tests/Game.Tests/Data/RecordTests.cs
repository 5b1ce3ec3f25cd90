using System.Reflection;
using System.Xml.Serialization;
using Korvanta.Data;

namespace Game.Tests.Data;

public sealed class RecordTests
{
    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "Data", "Minimal");

    /// <summary>One refused member anywhere in its graph would keep a record from being read at all.</summary>
    [Fact]
    public void Every_record_has_a_serializer()
    {
        var faults = new List<string>();
        foreach (var type in typeof(Configuration).Assembly.GetTypes().Where(IsRecord).Append(typeof(UserData)))
            try { _ = new XmlSerializer(type); }
            catch (InvalidOperationException error) { faults.Add($"{type}: {Innermost(error)}"); }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    static bool IsRecord(Type type) => !type.IsAbstract && !type.ContainsGenericParameters
        && type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(Serializable<>);

    static string Innermost(Exception error) => error.InnerException == null ? error.Message : Innermost(error.InnerException);
}
