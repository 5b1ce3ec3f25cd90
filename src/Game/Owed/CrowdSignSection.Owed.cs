namespace Korvanta.Match.Arena;

public sealed partial class CrowdSignSection
{
    public List<CrowdSign> GetCrowdSignsInSection() => spawnedCrowdSigns;

    public void SetSignFacingMode(ESignFacingMode signFacingMode)
    {
        this.signFacingMode = signFacingMode;
        UpdateAllSignFacings();
    }

    public void RestoreOrigLookAt() => SetLookAt(origLookAtTarget);
}
