using Engine;
using Engine.Ui;
using Korvanta.Home;
using Korvanta.Platform.Device;
using Korvanta.Ui;

/// <summary>What a player sees around a layout: the screen whose tab it is, the bar above, the screen beneath a dialog.</summary>
sealed class Surroundings
{
    readonly Dictionary<string, string> hosts = [];
    readonly Node[] menus = [Gallery.Make(nameof(ScreenHome)), Gallery.Make(nameof(StaticTopBar))];
    readonly Node[] match = [Gallery.Make("IGHUD")];

    public Surroundings()
    {
        foreach (var name in Layout.Names.Order())
            foreach (var tab in TabsOf(Layout.Need(name)))
                if (tab._TargetScreen != "") hosts.TryAdd(tab._TargetScreen, name);
    }

    /// <summary>From the back to the front.</summary>
    public Node[] Of(string name, Node node)
    {
        while (hosts.GetValueOrDefault(name) is { } host)
        {
            var around = Gallery.Make(host);
            if (around.Find("m_ScreenLayer", hidden: true) is not { } place) break;
            foreach (var tab in TabsOf(around)) tab.Node.Get<Box>()?.Set("on", tab._TargetScreen == name);
            node.Parent = place;
            (name, node) = (host, around);
        }
        if (node.Get<UIDialog_New>() == null && node.Get<DeviceView>() == null)
            return node.Get<UIScreen>() == null || node.Get<WithoutTopBar>() != null || IsOfMatch(name) ? [node] : [node, menus[1]];
        return [.. IsOfMatch(name) ? match : menus, node];
    }

    /// <summary>No player opens it: it rests in its folder, helps us at work, or is the frame of others, who show it.</summary>
    public bool IsUnseen(string name) =>
        hosts.ContainsValue(name) || Layout.File(name) is { } file && (file.Contains("Resting") || file.Contains("Development") || name == "DeveloperPanel");

    /// <summary>Made-up data would tell more: a text is still empty.</summary>
    public static bool LacksSample(Node node)
    {
        var labels = new List<Label>();
        node.GetAll(labels);
        return labels.Exists(static label => label.Text == "");
    }

    static bool IsOfMatch(string name) => Layout.File(name)!.Replace('\\', '/').Contains("/Match/");

    static List<UITab> TabsOf(Node node)
    {
        var tabs = new List<UITab>();
        node.GetAll(tabs);
        return tabs;
    }
}
