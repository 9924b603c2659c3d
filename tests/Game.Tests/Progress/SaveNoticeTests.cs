namespace Mirelglow.Tests;

public class SaveNoticeTests
{
    [TestCase("Menu")] [TestCase("Map3")]
    public void A_player_whose_game_cannot_be_saved_is_told_so_until_it_can(string scene)
    {
        var folder = Directory.CreateTempSubdirectory("mirelglow-");
        string file = Path.Combine(folder.FullName, "saves.db");
        // SQLite can't make the file that it needs beside the saves, as on a read-only disk.
        Directory.CreateDirectory(file + "-shm");
        using (var host = new Host(new MemoryPlatform()) { Store = Preferences.Open(file) })
        {
            host.Log.AllowError("Nothing can be saved");
            Stage.LoadScene(scene);
            host.Run(2);
            var notice = Stage.First<SaveNotice>()!;
            Assert.That(notice.plate.Active, Is.False);
            host.Run(240);
            Assert.That(notice.plate.Active);
            ConfirmPopup.ShowPopup("Go?", "Go", null, null);
            host.Run(60);
            Assert.That(Stage.FindAll<SaveNotice>().Single(static one => one.plate.Active).isOverPopups);
            IngamePopupGeneral.CloseAll();
            host.Run(60);
            Assert.That(notice.plate.Active);
            Directory.Delete(file + "-shm");
            host.Run(120);
            Assert.That(notice.plate.Active, Is.False);
        }
        folder.Delete(recursive: true);
    }
}
