namespace Mirelglow;

/// <summary>For tools that edit the level list.</summary>
public partial class AllLevels
{
    public void SetLevel(LevelConfigAbstract level, int position) => levelParameters[position] = level.levelParameters;

    public LevelParameters Add(LevelConfigAbstract level)
    {
        level.CreateNewLevelParameters();
        levelParameters.Add(level.levelParameters);
        return level.levelParameters!;
    }

    public void InsertEmpty(int position) => levelParameters.Insert(position, null);
    public void RemoveLevel(int position) => levelParameters.RemoveAt(position);
    public void Clear() => levelParameters.Clear();
    public List<LevelParameters?> LevelParametersGetRange(int start, int count) => levelParameters.GetRange(start, count);
    public void LevelParametersRemoveRange(int start, int count) => levelParameters.RemoveRange(start, count);
    public void LevelParametersAddRange(List<LevelParameters?> places) => levelParameters.AddRange(places);

    /// <summary>Numbers every level by its position.</summary>
    public void Reorder()
    {
        for (int i = 0; i < Count; i++)
        {
            if (levelParameters[i] is not { } place
                || CampaignLevelIndex.GetCampaignLevelIndex(i + 1, ingoreLastCampaignSize: true) is not { } address) continue;
            place.indexTotal = i + 1;
            place.campaign = address.campaign;
            place.index = address.levelIndex;
            if (place.levelConfig == null)
                Log.Error($"{this}:{i + 1} is null", this);
            else
                place.levelConfig.SetLevelParameters(place);
        }
    }
}
