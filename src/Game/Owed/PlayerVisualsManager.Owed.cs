namespace Korvanta.Match.Actors;

public sealed partial class PlayerVisualsManager
{
    public void EnsureModelsAreCleared()
    {
        if (activeModels.Count > 0) LogProblem("PlayerVisualsManager.EnsureModelsAreCleared: models are not cleared!");
        if (loadedRequests.Count > 0) LogProblem("PlayerVisualsManager.EnsureModelsAreCleared: Requests are not cleared!");
    }
}
