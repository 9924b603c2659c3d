/*
 * Samples that play a quest's clip in a VideoPopup or show the comic pages.
 */
namespace Mirelglow;

public static partial class PopupSamples
{
    [Sample<VideoPopup>] static void OpeningClip() => Play(EQuestType.MirelCauldron);
    [Sample<VideoPopup>] static void PuddingClip() => Play(EQuestType.MirelPotion1);
    [Sample<VideoPopup>] static void HatClip() => Play(EQuestType.MirelMagic3);
    [Sample<VideoPopup>] static void MillClip() => Play(EQuestType.MirelPotion2);
    [Sample<ComicScreen>] static void ComicPages() => ComicScreen.ShowPopup(null);

    static void Play(EQuestType quest)
    {
        // The village library is spawned before the popup opens, unless a sample shown earlier in
        // this run has already brought it.
        if (GamePrefabsCitybuilder.instance == null) Spawn(Assets.Load<SceneObject>("village/Library")!);
        VideoPopup.ShowPopup(quest, null, gameMusicOff: true, pauseOnly: false);
    }
}
