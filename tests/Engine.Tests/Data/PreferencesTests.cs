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
            store.Set("LevelsPatch", 2.5f);
            store.Set("save", save);
            store.Set("empty", "");
            store.Set("gone", 1);
            store.Save();
            store.Delete("gone");
        }
        using Preferences back = Preferences.Open(path);
        Assert.That((back.Get("levelsPatch", 0), back.Get("LevelsPatch", 0f), back.Get("save", ""), back.Get("empty", "x")),
            Is.EqualTo((1, 2.5f, save, "")));
        Assert.That((back.Has("gone"), back.Get("gone", null), back.Get("save", 7), back.Get("levelsPatch", "text")),
            Is.EqualTo((false, (string?)null, 7, "text")));
    }

    [Test]
    public void What_was_saved_outlives_a_kill()
    {
        string[] arguments = [typeof(PreferencesTests).Assembly.Location, "write-preferences", path];
        using var victim = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        int saved = 0;
        while (saved < 20) saved = int.Parse(victim.StandardOutput.ReadLine()!);
        victim.Kill();
        victim.WaitForExit();

        using var errors = new CaughtErrors();
        using Preferences store = Preferences.Open(path);
        int found = store.Get("round", 0);
        Assert.That(found, Is.GreaterThanOrEqualTo(saved));
        Assert.That(store.Get("save", ""), Is.EqualTo(SaveOf(found)), "both keys come from the same commit");
        Assert.That(errors.Lines, Is.Empty);
    }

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

    static string SaveOf(int round) => string.Concat(Enumerable.Repeat(round.ToString("D8"), 10_000));

    [Test]
    public void A_damaged_file_is_kept_aside_and_a_new_one_begun()
    {
        string[] damages = [new string('x', 5000), "other"];
        using var errors = new CaughtErrors();
        foreach (string damage in damages)
        {
            File.WriteAllText(path, damage);
            using Preferences store = Preferences.Open(path);
            store.Set("a", 1);
        }
        Assert.That((File.ReadAllText(path + ".damaged-1"), File.ReadAllText(path + ".damaged-2")), Is.EqualTo((damages[0], damages[1])));
        Assert.That(errors.Lines, Has.Count.EqualTo(2));
        using Preferences back = Preferences.Open(path);
        Assert.That(back.Get("a", 0), Is.EqualTo(1));
    }

    [Test]
    public void A_file_that_another_program_holds_stays_as_it_is()
    {
        using (Preferences store = Preferences.Open(path))
            store.Set("level", 40);
        using var errors = new CaughtErrors();
        using (var other = new SqliteConnection($"Data Source={path};Pooling=False"))
        {
            other.Open();
            using var hold = other.CreateCommand();
            hold.CommandText = "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; UPDATE preferences SET value = value; COMMIT";
            hold.ExecuteNonQuery();
            using Preferences store = Preferences.Open(path);
            store.Set("level", 1);
            store.Save();
        }
        Assert.That(errors.Lines, Has.Count.EqualTo(1));
        using Preferences back = Preferences.Open(path);
        Assert.That(back.Get("level", 0), Is.EqualTo(40));
    }

    [Test]
    public void Changes_without_a_save_are_written_within_ten_seconds()
    {
        using Preferences store = Preferences.Open(path);
        store.Set("a", 1);
        for (int frame = 0; frame < 595; frame++) store.Tick(1 / 60.0);
        using Preferences other = Preferences.Open(path);
        Assert.That(other.Get("a", 0), Is.EqualTo(1));
    }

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
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
