namespace Mirelglow;

public abstract partial class CandyObject
{
    public void CandyKill(bool forced, bool stopRoutines, bool effect, int comboId, bool killNeighbours, bool killJelly) => throw new NotImplementedException();
    public void KillRaw(bool stopRoutines, bool effect, int comboId, bool killNeighbours, bool killJelly) => throw new NotImplementedException();
    public void OnCandyKilled(int comboId, bool killNeighbours, bool prekill, bool killJelly) => throw new NotImplementedException();
    public void PreKillCandy(int comboId, bool killNeighbours) => throw new NotImplementedException();
    public void SetSurvivesCombo() => throw new NotImplementedException();
    public void KillWithoutAnimation() => killWithoutDestroyAnimation = true;
    public void ClearSelection() => throw new NotImplementedException();
    public void RemoveSpriteRenderer() => throw new NotImplementedException();
    public void BurnCoroutine(bool scores, bool lineBurn, int comboId) => throw new NotImplementedException();
    public void CheckBurn(bool forced) => throw new NotImplementedException();
    public void ScheduleCheckBurn() => throw new NotImplementedException();
    public void Harvest() => throw new NotImplementedException();
}
