using DeviceTexts = Korvanta.Vellum.UI;

namespace Korvanta.Kem.Plugins.Vellum_Private;

/// <summary>The notices of everybody whose work is in the plug-ins, as one text.</summary>
public class Licensing
{
    public interface ILicensingImplementation
    {
        string GetApplicationName();
        string? GetPluginsLicenses(string appName);
    }

    public static ILicensingImplementation Implementation { get; } = new LicensingAndroid();

    public static string GetPluginsLicenses() => GetPluginsLicenses(Implementation.GetApplicationName());

    public static string GetPluginsLicenses(string appName) =>
        string.IsNullOrEmpty(appName) ? throw new InvalidOperationException("Application name is empty") : Implementation.GetPluginsLicenses(appName) ?? "";

    /// <summary>Reads them from the device's own texts, each notice once.</summary>
    public sealed class LicensingAndroid : ILicensingImplementation
    {
        const string AppNameKey = "app_name";
        static readonly string[] plugins = ["quorra", "delmont", "vellum", "tressle", "pellucid", "lorimer", "oriel", "brackley", "tamsin", "corbel"];

        public string GetApplicationName() => DeviceTexts.GetString(AppNameKey, []);

        public string GetPluginsLicenses(string appName) =>
            string.Join("\n\n", plugins.SelectMany(plugin => DeviceTexts.GetStringArray(plugin + "_licenses", [appName])).Distinct());
    }

    /// <summary>For platforms without plug-ins.</summary>
    public sealed class LicensingDummy : ILicensingImplementation
    {
        public string GetApplicationName() => "dummy";
        public string? GetPluginsLicenses(string appName) => null;
    }
}
