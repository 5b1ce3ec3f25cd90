using DeviceTexts = Korvanta.Vellum.UI;

namespace Korvanta.Kem.Plugins.Vellum_Private
{
    /// <summary>The notices of everybody whose work is in the plug-ins, as one text.</summary>
    public class Licensing
    {
        const string AppNameKey = "app_name";
        static readonly string[] plugins = ["quorra", "delmont", "vellum", "tressle", "pellucid", "lorimer", "oriel", "brackley", "tamsin", "corbel"];

        public static string GetPluginsLicenses() => GetPluginsLicenses(DeviceTexts.GetString(AppNameKey, []));

        /// <summary>Each notice once.</summary>
        public static string GetPluginsLicenses(string appName)
        {
            if (string.IsNullOrEmpty(appName)) throw new InvalidOperationException("Application name is empty");
            return string.Join("\n\n", plugins.SelectMany(plugin => DeviceTexts.GetStringArray(plugin + "_licenses", [appName])).Distinct());
        }
    }
}

namespace Korvanta
{
    public static partial class Vellum
    {
        public sealed class Licensing : Kem.Plugins.Vellum_Private.Licensing;
    }
}
