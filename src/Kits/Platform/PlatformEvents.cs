using System.Net.NetworkInformation;
using Korvanta.Kem.Platform.Implementation;

namespace Korvanta.Kem.Platform
{
    /// <summary>The window going away and coming back, for whoever has no component.</summary>
    public static class Events
    {
        public static event Action<bool> onApplicationSuspend = static _ => { };

        /// <summary>Never raised: no computer warns.</summary>
        public static event Action onReceivedMemoryWarning = static () => { };

        static Events()
        {
            if (Scenes.Find<PauseCatcher>() != null) return;
            var catcher = new Node("PauseCatcherObject").Add<PauseCatcher>();
            catcher.externalEvent = suspended => onApplicationSuspend(suspended);
            catcher.Node.Keep();
        }
    }

    public static partial class Networking
    {
        public enum InternetConnectionStatus { Unknown, Offline, WWAN, WiFi }

        /// <summary>Never raised.</summary>
        public static event Action<InternetConnectionStatus> onConnectionStatusChanged = static _ => { };

        public static InternetConnectionStatus connectionStatus =>
            NetworkInterface.GetIsNetworkAvailable() ? InternetConnectionStatus.WiFi : InternetConnectionStatus.Offline;
    }

    public static class Logging
    {
        public static void LogToConsole(string text) => Console.Out.WriteLine(text);
    }
}

namespace Korvanta.Kem.Platform.Implementation
{
    public sealed class PauseCatcher : Component
    {
        public Action<bool>? externalEvent { get; set; }

        protected override void AppPaused(bool paused) => externalEvent?.Invoke(paused);
    }
}
