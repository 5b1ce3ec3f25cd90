using Korvanta.Kem.Plugins.Tressle;
using Korvanta.Kem.Plugins.Vellum.Implementation;
using Korvanta.Platform.Device;
using DeviceInfo = Korvanta.Vellum.DeviceInfo;

namespace Korvanta
{
    public static partial class Vellum
    {
        public static partial class Internet
        {
            public static Kem.Plugins.Vellum.WebView CreateWebView() => CreateWebView(true);

            /// <summary>Over the game, as large as the window until told otherwise.</summary>
            public static Kem.Plugins.Vellum.WebView CreateWebView(bool visible)
            {
                var view = GetPluginsObject().Add<AndroidWebView>();
                view.Init(GetJavaInternet());
                view.Visible = visible;
                return view;
            }
        }
    }
}

namespace Korvanta.Kem.Plugins.Vellum
{
    public sealed class PageStatusChangedEventArgs(string url) : EventArgs
    {
        public Uri Uri { get; } = new(url, UriKind.Absolute);
    }

    /// <summary>A page of the web over the game. It may be disposed from any thread, and more than once.</summary>
    public abstract class WebView : Component, IDisposable
    {
        int mDisposed;
        bool mVisible;

        /// <summary>In pixels of the window, from its top left.</summary>
        (float X, float Y, float Width, float Height) mViewRect;

        public event EventHandler<PageStatusChangedEventArgs>? PageLoaded;

        public bool Visible
        {
            get => mVisible;
            set => SetVisibility(mVisible = value);
        }

        public (float X, float Y, float Width, float Height) ViewRect
        {
            get => mViewRect;
            set => SetViewRect(mViewRect = value);
        }

        protected override void Created() => mViewRect = (0, 0, DeviceInfo.GetScreenWidth(), DeviceInfo.GetScreenHeight());

        public void LoadUrl(string url)
        {
            ArgumentNullException.ThrowIfNull(url);
            LoadUrlCore(url);
        }

        public void LoadUrl(Uri uri)
        {
            ArgumentNullException.ThrowIfNull(uri);
            LoadUrlCore(uri.ToString());
        }

        public void Dispose()
        {
            if (Interlocked.Exchange(ref mDisposed, 1) == 0) Dispose(true);
        }

        protected void RaisePageLoaded(PageStatusChangedEventArgs e) => EventUtils.Raise(PageLoaded, this, e);

        protected abstract void Dispose(bool disposing);
        protected abstract void SetVisibility(bool visible);
        protected abstract void SetViewRect((float X, float Y, float Width, float Height) rect);
        protected abstract void LoadUrlCore(string url);
    }
}

namespace Korvanta.Kem.Plugins.Vellum.Implementation
{
    /// <summary>Hands the page to the device.</summary>
    public sealed class AndroidWebView : WebView
    {
        DeviceObject? mJavaObject;

        public void Init(DeviceObject internet)
        {
            mJavaObject = JniUtils.CallSafe<DeviceObject>(internet, "createWebView", Node.Name, nameof(OnWebViewPageLoaded));
            JniUtils.CallSafe(mJavaObject, "init");
            SetVisibility(Visible);
        }

        /// <summary>All views share the node, so each hears of every page.</summary>
        public void OnWebViewPageLoaded(string url) => RaisePageLoaded(new(url));

        protected override void Dispose(bool disposing)
        {
            using var page = Interlocked.Exchange(ref mJavaObject, null);
            if (page != null) JniUtils.CallSafe(page, "destroy");
        }

        protected override void SetVisibility(bool visible) => Tell("setVisibility", visible);
        protected override void LoadUrlCore(string url) => Tell("loadUrl", url);

        protected override void SetViewRect((float X, float Y, float Width, float Height) rect) => Tell("setMargins", (int)rect.X, (int)rect.Y,
            (int)(DeviceInfo.GetScreenWidth() - (rect.X + rect.Width)),
            (int)(DeviceInfo.GetScreenHeight() - (rect.Y + rect.Height)));

        void Tell(string method, params object?[] args)
        {
            if (mJavaObject is { } page) JniUtils.CallSafe(page, method, args);
        }
    }
}
