namespace Korvanta.Ui;

public partial class UITabbedNavigation
{
    public void OnClickMilestoneRequest(string requestName) => AppManager.RevSDKMilestoneContentRequest(requestName, requestName);
}
