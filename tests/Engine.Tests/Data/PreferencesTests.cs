/*
 * Puts the Preferences store through ordinary use and through killed writers, damaged, locked,
 * deleted and unwritable files. The usual path is to open a store, change it, and open another on
 * the same file to see what reached the disk. Closing a store writes pending changes, so several
 * tests leave out Save on purpose. CaughtErrors is opened before the store whose error lines are
 * to be counted or ruled out. WriteUntilKilled is the endless writer for the test that kills a
 * process.
 */
using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Glow.Tests;

public class PreferencesTests
{
    DirectoryInfo folder;
    string path;

    [SetUp]
    public void MakeFolder()
    {
        folder = Directory.CreateTempSubdirectory("glow-preferences-");
        path = Path.Combine(folder.FullName, "preferences.db");
    }

    [TearDown] public void DeleteFolder() => folder.Delete(recursive: true);

    [Test]
    public void Values_come_back_with_their_kinds()
    {
        string save = new('é', 300_000);
        using (Preferences store = Preferences.Open(path))
        {
            store.Set("levelsPatch", 1);
            // Differs from the key before only in case and must stay a separate entry.
            store.Set("LevelsPatch", 2.5f);
            store.Set("save", save);
            store.Set("empty", "");
            store.Set("gone", 1);
            store.Save();
            // Comes after the last Save, so closing the store has to write the deletion.
            store.Delete("gone");
        }
        using Preferences back = Preferences.Open(path);
        Assert.That((back.Get("levelsPatch", 0), back.Get("LevelsPatch", 0f), back.Get("save", ""), back.Get("empty", "x")),
            Is.EqualTo((1, 2.5f, save, "")));
        // A value of another kind gives the caller's default: the text asked for as a number gives
        // 7, the number asked for as text gives "text".
        Assert.That((back.Has("gone"), back.Get("gone", null), back.Get("save", 7), back.Get("levelsPatch", "text")),
            Is.EqualTo((false, (string?)null, 7, "text")));
    }

    [Test]
    public void What_was_saved_outlives_a_kill()
    {
        // The test assembly is started as a program of its own, since the kill must not hit the
        // test run.
        string[] arguments = [typeof(PreferencesTests).Assembly.Location, "write-preferences", path];
        using var victim = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        // The writer prints a round only after its Save has returned, so a number read here stands
        // for a finished save.
        int saved = 0;
        while (saved < 20) saved = int.Parse(victim.StandardOutput.ReadLine()!);
        victim.Kill();
        // The copy is taken before a store opens the path itself, because SQLite moves the -wal
        // file into the database and deletes it when the last connection closes.
        victim.WaitForExit();

        using Preferences readOnly = Preferences.Open(CopyOnReadOnlyDisk());
        // Begins after the read-only store is open, so only what the ordinary opening logs must be
        // empty.
        using var errors = new CaughtErrors();
        using Preferences store = Preferences.Open(path);
        int found = store.Get("round", 0);
        Assert.That((readOnly.Get("round", 0), readOnly.Get("save", "")), Is.EqualTo((found, SaveOf(found))), "also without SQLite's help");
        // The writer may have saved further rounds between the last line read and the kill, so
        // equality can't be asked for.
        Assert.That(found, Is.GreaterThanOrEqualTo(saved));
        Assert.That(store.Get("save", ""), Is.EqualTo(SaveOf(found)), "both keys come from the same commit");
        Assert.That(errors.Lines, Is.Empty);
    }

    /// <summary>
    /// Both keys are set before one Save, so they must agree on disk. The loop has no end of its
    /// own.
    /// </summary>
    public static void WriteUntilKilled(string path)
    {
        using Preferences store = Preferences.Open(path);
        for (int round = 1; ; round++)
        {
            store.Set("round", round);
            store.Set("save", SaveOf(round));
            store.Save();
            Console.WriteLine(round);
        }
    }

    /// <summary>
    /// Eight digits, 10,000 times, make 80,000 characters: round 7 repeats "00000007". That spans
    /// many database pages, so a half-written round would show.
    /// </summary>
    static string SaveOf(int round) => string.Concat(Enumerable.Repeat(round.ToString("D8"), 10_000));

    [Test]
    public void A_damaged_file_is_kept_aside_and_a_new_one_begun()
    {
        // One damage is longer than a database page, the other shorter than the header of an
        // SQLite file.
        string[] damages = [new string('x', 5000), "other"];
        using var errors = new CaughtErrors();
        foreach (string damage in damages)
        {
            File.WriteAllText(path, damage);
            using Preferences store = Preferences.Open(path);
            // Written when the store closes at the end of the pass, before the next damage
            // replaces the file.
            store.Set("a", 1);
        }
        // The second damaged file gets the next number and doesn't overwrite the first.
        Assert.That((File.ReadAllText(path + ".damaged-1"), File.ReadAllText(path + ".damaged-2")), Is.EqualTo((damages[0], damages[1])));
        Assert.That(errors.Lines, Has.Count.EqualTo(2));
        using Preferences back = Preferences.Open(path);
        Assert.That(back.Get("a", 0), Is.EqualTo(1));
    }

    /// <summary>The files as a kill leaves them now. SQLite can't make the one that it needs to read the others.</summary>
    string CopyOnReadOnlyDisk()
    {
        string copy = path + ".copy";
        foreach (string part in (string[])["", "-wal"]) File.Copy(path + part, copy + part);
        // A directory under this name keeps SQLite from making its shared-memory file, without
        // relying on file permissions.
        Directory.CreateDirectory(copy + "-shm");
        return copy;
    }

    [Test]
    public void Where_nothing_can_be_written_the_player_goes_on_and_is_saved_as_soon_as_it_can()
    {
        using Preferences running = Preferences.Open(path);
        running.Set("level", 40);
        running.Set("gift", 1);
        // The store stays open after the save, so the values may still be in the -wal file when
        // the copy is made.
        running.Save();
        string copy = CopyOnReadOnlyDisk();
        using var errors = new CaughtErrors();
        using (Preferences store = Preferences.Open(copy))
        {
            // Values are readable, and CanSave is still true because no write has failed yet.
            Assert.That((store.Get("level", 0), store.Get("gift", 0), store.CanSave), Is.EqualTo((40, 1, true)));
            store.Set("level", 41);
            store.Delete("gift");
            store.Save();
            // Five seconds leave time for repeated attempts, yet only one error may be logged.
            for (int second = 0; second < 5; second++) store.Tick(1);
            Assert.That((store.CanSave, errors.Lines.Count), Is.EqualTo((false, 1)), "told once");
            Directory.Delete(copy + "-shm");
            // With the obstacle gone, two seconds of ticks must be enough to write what was kept
            // back, the deletion included.
            for (int second = 0; second < 2; second++) store.Tick(1);
            Assert.That(store.CanSave);
        }
        using Preferences back = Preferences.Open(copy);
        Assert.That((back.Get("level", 0), back.Has("gift")), Is.EqualTo((41, false)));
    }

    [Test]
    public void A_file_that_another_program_holds_is_read_and_later_saved()
    {
        using (Preferences store = Preferences.Open(path)) store.Set("level", 40);
        using var errors = new CaughtErrors();
        // Without pooling, Close really ends the connection and so releases the lock.
        using var other = new SqliteConnection($"Data Source={path};Pooling=False");
        other.Open();
        using var hold = other.CreateCommand();
        // In exclusive mode the connection keeps its lock after COMMIT until it closes. The update
        // turns 40 into 41.
        hold.CommandText = "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; UPDATE preferences SET value = value + 1; COMMIT";
        hold.ExecuteNonQuery();
        using (Preferences store = Preferences.Open(path))
        {
            Assert.That(store.Get("level", 0), Is.EqualTo(41), "what it has written meanwhile counts");
            // The lock ends before the store closes, so closing can write the 42.
            other.Close();
            store.Set("level", 42);
        }
        using Preferences back = Preferences.Open(path);
        Assert.That(back.Get("level", 0), Is.EqualTo(42));
    }

    [Test]
    public void Whatever_page_is_damaged_all_that_was_read_and_set_is_saved()
    {
        const int PageSize = 4096, Keys = 200;
        using (Preferences store = Preferences.Open(path))
        {
            for (int i = 0; i < Keys; i++) store.Set($"a key with a name of some length {i}", i);
            // 20,000 characters don't fit in one page of 4096 bytes, so there are also pages that
            // hold nothing but a part of this text.
            store.Set("save", SaveOf(1)[..20_000]);
        }
        // Read after the store has closed, when the main file holds everything.
        byte[] sound = File.ReadAllBytes(path);
        using var errors = new CaughtErrors();
        int outlived = 0;
        for (int page = 0; page < sound.Length / PageSize; page++)
        {
            byte[] damaged = [.. sound];
            // One page at a time is set to zeros in a fresh copy, so the damages don't add up.
            damaged.AsSpan(page * PageSize, PageSize).Clear();
            File.WriteAllBytes(path, damaged);
            int found;
            using (Preferences store = Preferences.Open(path))
            {
                // Counts how many of the 200 keys survived. After new keys are added and saved,
                // the next opening must find just as many, so the repair loses nothing more.
                found = Count(store);
                // In every part of the index.
                for (int i = 0; i < Keys; i++) store.Set($"a key with a name of some length {i} and more", i);
                store.Save();
            }
            using Preferences back = Preferences.Open(path);
            Assert.That((Count(back), back.Has("a key with a name of some length 0 and more")), Is.EqualTo((found, true)), $"page {page}");
            // Some pages hold no number of the table, such as those of the index, which can be
            // built again from the table.
            if (found == Keys) outlived++;
        }
        Assert.That(outlived, Is.GreaterThan(1), "a damaged index costs nothing");

        static int Count(Preferences store) =>
            Enumerable.Range(0, Keys).Count(i => store.Get($"a key with a name of some length {i}", -1) == i);
    }

    [Test]
    public void A_file_that_is_deleted_during_play_comes_back_with_all_values([Values] bool isDiskFullAtFirst)
    {
        if (OperatingSystem.IsWindows()) Assert.Ignore("Windows keeps an open file.");
        using var errors = new CaughtErrors();
        using (Preferences store = Preferences.Open(path))
        {
            store.Set("level", 40);
            store.Save();
            // The store still holds the deleted files open and could go on writing to them, but
            // nobody would find the values there.
            foreach (string part in (string[])["", "-wal", "-shm"]) File.Delete(path + part);
            // The new file is begun, and SQLite finds no room for the one that it needs to fill it.
            if (isDiskFullAtFirst) Directory.CreateDirectory(path + "-shm");
            // Only this key changes after the deletion. That level comes back too shows that the
            // new file gets all values, not just the changes.
            store.Set("lives", 5);
            store.Save();
            // Removed before the store closes, which is then the chance to write what Save could
            // not.
            if (isDiskFullAtFirst) Directory.Delete(path + "-shm");
        }
        using Preferences back = Preferences.Open(path);
        Assert.That((back.Get("level", 0), back.Get("lives", 0)), Is.EqualTo((40, 5)));
    }

    [Test]
    public void Changes_without_a_save_are_written_within_ten_seconds()
    {
        using Preferences store = Preferences.Open(path);
        store.Set("a", 1);
        // 595 frames of 1/60 second are about 9.92 seconds. The store is neither saved nor closed,
        // so only Tick can have written the value.
        for (int frame = 0; frame < 595; frame++) store.Tick(1 / 60.0);
        using Preferences other = Preferences.Open(path);
        Assert.That(other.Get("a", 0), Is.EqualTo(1));
    }

    /// <summary>
    /// "+" sets a text and "-" sets null, which deletes the key. In "+ save - + save" the key is on
    /// disk, then deleted and set again before the next save, and must be kept.
    /// </summary>
    [TestCase("+ - save", false), TestCase("+ save - save", false), TestCase("+ save - + - save", false),
        TestCase("+ - + save", true), TestCase("+ save - + save", true)]
    public void The_file_ends_as_the_last_change_of_a_key_left_it(string steps, bool isKept)
    {
        using Preferences store = Preferences.Open(path);
        foreach (string step in steps.Split())
        {
            if (step == "save") store.Save();
            else store.Set("a", step == "+" ? "text" : null);
        }
        using Preferences other = Preferences.Open(path);
        Assert.That(other.Has("a"), Is.EqualTo(isKept));
    }

    [Test]
    public void A_key_that_came_and_went_is_not_written()
    {
        using Preferences store = Preferences.Open(path);
        store.Set("a", 1);
        store.Delete("a");
        long before = GC.GetAllocatedBytesForCurrentThread();
        store.Save();
        // No allocation at all shows that Save found nothing to do: the two changes have cancelled
        // each other.
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
