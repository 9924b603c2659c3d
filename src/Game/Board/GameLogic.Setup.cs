/*
 * Declares the stages that build a level and set it going, from the creation hooks through the
 * field, generators and pieces to the start of the mission. BeginMission and StartGame are
 * virtual, so a derived board can replace them.
 */
namespace Mirelglow;

public partial class GameLogic
{
    /// <summary>
    /// Replaces the hook of the base class, whose own work runs only if it is called from here.
    /// </summary>
    protected override void OnCreated() => throw new NotImplementedException();
    protected override void OnSceneStart() => throw new NotImplementedException();
    void InitStrategies() => throw new NotImplementedException();

    public void CreateField() => throw new NotImplementedException();
    public void SetupCellGenerators() => throw new NotImplementedException();
    public void FillPieces() => throw new NotImplementedException();
    public int GetCandyCountOnStart(ItemCount itemCount) => throw new NotImplementedException();
    public void SetupSectionArt() => throw new NotImplementedException();

    public virtual void BeginMission(bool showTutorialPopupAtStart) => throw new NotImplementedException();
    public virtual void StartGame() => throw new NotImplementedException();
    public void StartTutorial(bool shouldGiveFreeBoosters) => throw new NotImplementedException();
}
