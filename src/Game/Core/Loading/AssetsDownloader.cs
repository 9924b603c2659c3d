using System.Collections;

namespace Mirelglow;

/// <summary>Fetches the assets of one label before the game needs them. All of them lie in the game's content, so it is done at once.</summary>
public sealed class AssetsDownloader
{
    Action? onDownloadComplete;

    public void DownloadByLabel(string label, Action<float> onDownloadProgress, Action onDownloadComplete)
    {
        Log.Info("ADDRESSABLES: DOWNLOADING BY LABEL");
        this.onDownloadComplete = onDownloadComplete;
        onDownloadProgress(0);
        CommonScript.StartCoroutine(DownloadRoutine());
    }

    IEnumerator DownloadRoutine()
    {
        yield return null;
        onDownloadComplete?.Invoke();
    }
}
