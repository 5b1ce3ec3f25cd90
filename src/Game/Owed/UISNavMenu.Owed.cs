namespace Korvanta.Ui;

public partial class UISNavMenu
{
    public void OnClickMilestoneRequest(string requestName) => AppManager.RevSDKMilestoneContentRequest(requestName, requestName);
}
