using System.Collections;

namespace Mirelglow;

/// <summary>
/// Fetches the assets of one label before the game needs them. All of them lie in the game's content, so it is done at once.
/// </summary>
public static class AssetsDownloader
{
    public static void DownloadByLabel(string label, Action<float> onDownloadProgress, Action onDownloadComplete)
    {
        Log.Info("ADDRESSABLES: DOWNLOADING BY LABEL");
        onDownloadProgress(0);
        CommonScript.StartCoroutine(DownloadRoutine(onDownloadComplete));
    }

    static IEnumerator DownloadRoutine(Action completed)
    {
        yield return null;
        completed();
    }
}
