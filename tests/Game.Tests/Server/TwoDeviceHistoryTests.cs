using Microsoft.Data.Sqlite;
using static Mirelglow.Tests.Online;

namespace Mirelglow.Tests;

/// <summary>
/// A player goes back and forth between two devices, on bad lines, with wrong clocks and kills. Whatever is drawn, nothing gets lost or
/// comes twice. A seed always draws the same history.
/// </summary>
public class TwoDeviceHistoryTests
{
    static IEnumerable<int> Seeds => Histories.Seeds(usual: 3);

    [Test]
    public void Nothing_gets_lost_or_comes_twice([ValueSource(nameof(Seeds))] int seed)
    {
        using var history = new History(seed);
        for (int i = 0; i < 60; i++) history.Step();
        history.End();
    }

    sealed class History : IDisposable
    {
        static readonly SpellKind[] kinds = [SpellKind.Joker, SpellKind.Mega, SpellKind.Killer];
        static readonly string[] paths =
            ["", "", "save", "save/info", "save/load", "wealth", "wealth/info", "ping", "account/googleadid", "game/lvlDone"];
        static readonly Fault[] faults = Enum.GetValues<Fault>();

        /// <summary>What one of the devices has, by what its player did there.</summary>
        sealed class Side
        {
            public Player? Player;
            public int Rubies, BonusRubies;
            public bool HasJoined;
            public TimeSpan ClockIsAhead;
            public DateTime LivesPaidUntil;
        }

        readonly RealServer server = new(catalogue: "<neighbours />");
        readonly Random chance;
        readonly Side[] sides = [new(), new()];
        readonly Dictionary<SpellKind, int> bought = [], used = [];
        readonly List<string> told = [];
        readonly Action[] actions;
        Side here;
        int won, stars, mailed, accepted, granted, knownToServer;

        public History(int seed)
        {
            chance = new Random(seed);
            actions =
            [
                WinLevel, BuyBoosters, BuyBoosters, UseBooster, BuyStars, BuyLives, Earn, Earn, Spend, SendLetter, GrantRubies, Accept,
                Wait, Wait, Wait, Wait, Spoil, Spoil, Mend, Mend, Kill, Restart, Switch, Switch, SetClockWrong, SetClockRight,
            ];
            here = sides[0];
            here.Player = NewDevice();
        }

        Player NewDevice() => server.NewDevice(atStart: static () =>
        {
            IntegrationCallbacks.ShowGiftsAndBonusesPopup = static () => { };
            Host.Current.Log.AllowError("");
        });

        public void Step()
        {
            var action = actions[chance.Next(actions.Length)];
            told.Add($"{Array.IndexOf(sides, here)} {action.Method.Name}");
            Watch(() =>
            {
                action();
                Host.Current.Run(1 + chance.Next(5));
            });
        }

        /// <summary>A device that comes to the player takes over what the server knows of the rubies, once.</summary>
        void Watch(Action step)
        {
            knownToServer = ServersRubies();
            step();
            if (here.HasJoined || !Wealth.HasJoined) return;
            here.HasJoined = true;
            Tell("joined", here.Rubies += knownToServer);
        }

        int ServersRubies()
        {
            using var file = new SqliteConnection($"Data Source={server.DatabaseFile};Pooling=false");
            file.Open();
            using var ask = file.CreateCommand();
            ask.CommandText = "SELECT balance FROM wallets WHERE type = 'RUBIES'";
            return Convert.ToInt32(ask.ExecuteScalar() ?? 0);
        }

        void Tell(string what, int count = 0) => told[^1] += $" {what} {count}";

        void WinLevel()
        {
            if (LevelsWon == 5) return;
            Win(1);
            won = Math.Max(won, LevelsWon);
            Tell("now", LevelsWon);
        }

        SpellKind AnyKind() => kinds[chance.Next(kinds.Length)];

        void BuyBoosters()
        {
            var kind = AnyKind();
            int count = chance.Next(1, 5);
            GlobalLogic.OnBoosterBought(kind, count, price: 0);
            bought[kind] = bought.GetValueOrDefault(kind) + count;
            Tell($"{kind}", count);
        }

        void UseBooster()
        {
            var kind = AnyKind();
            if (GlobalLogic.GetBoosterCount(kind) == 0) return;
            GlobalLogic.ConsumeBoosterCount(kind, 1, out _, saveProgress: true);
            used[kind] = used.GetValueOrDefault(kind) + 1;
            Tell($"{kind}", 1);
        }

        void BuyStars()
        {
            int count = chance.Next(1, 5);
            ProgressLogic.AssignBoughtStars(count);
            Tell("", stars += count);
        }

        DateTime Truth => Clock.UtcNow - here.ClockIsAhead;

        void BuyLives()
        {
            int hours = chance.Next(1, 73);
            new Reward(RewardType.UNLIMITED_LIVES, hours).Process();
            here.LivesPaidUntil = (here.LivesPaidUntil > Truth ? here.LivesPaidUntil : Truth).AddHours(hours);
            Tell($"until {here.LivesPaidUntil}");
        }

        void Earn()
        {
            int count = chance.Next(1, 50);
            Wealth.Add(WealthType.RUBIES, count, TransactionType.BonusIncome);
            Tell("", here.Rubies += count);
        }

        void Spend()
        {
            int count = chance.Next(1, 50);
            if (Wealth.Consume(WealthType.RUBIES, count, TransactionType.ConvertRubies)) Tell("", here.Rubies -= count);
        }

        void SendLetter()
        {
            int count = chance.Next(1, 50);
            string letter = $$"""{"items":[{"type":"RUBIES","item":"","amount":{{count}}}]}""";
            if (server.Inside.SendMessage(RealServer.Uid, letter)) Tell("", mailed += count);
        }

        void GrantRubies()
        {
            int count = chance.Next(1, 50);
            if (server.Inside.GrantBonusRubies(RealServer.Uid, count)) Tell("", granted += count);
        }

        // Without a way to the server one device can't know which letters were dealt with on the other.
        void Accept()
        {
            Mend();
            Pass(30);
            foreach (var letter in The.progress!.mailbox.GetItems())
            {
                if (!The.progress.mailbox.RemoveByMailboxItem(letter)) continue;
                MailBoxPopup.Process(letter);
                int count = (int)letter.items.Sum(bonus => bonus.amount);
                here.Rubies += count;
                Tell("", accepted += count);
            }
            Pass(3);
        }

        void Wait() => Pass(chance.Next(1, 60));
        void Spoil() => server.Line.Spoil(paths[chance.Next(paths.Length)], faults[chance.Next(faults.Length)], chance.Next(1, 30));
        void Mend() => server.Line.Mend();
        void Kill() => here.Player!.Kill();
        void Restart() => here.Player!.Restart(TimeSpan.FromMinutes(chance.Next(60)));

        void Switch()
        {
            here.Player!.Quit();
            knownToServer = ServersRubies();
            here = here == sides[0] ? sides[1] : sides[0];
            if (here.Player == null) here.Player = NewDevice();
            else here.Player.StartAgain(TimeSpan.FromMinutes(1));
        }

        /// <summary>By minutes or by years.</summary>
        void SetClockWrong()
        {
            SetClockRight();
            here.ClockIsAhead = TimeSpan.FromHours(Math.Pow(chance.NextDouble() * 2 - 1, 5) * 50_000);
            Tell($"{here.ClockIsAhead}");
            ChangeClock(here.ClockIsAhead);
        }

        void SetClockRight()
        {
            ChangeClock(-here.ClockIsAhead);
            here.ClockIsAhead = default;
        }

        void ChangeClock(TimeSpan change)
        {
            if (chance.Next(2) == 0) here.Player!.Restart(change);
            else here.Player!.Host.SetUtc(Clock.UtcNow + change);
        }

        public void End()
        {
            Mend();
            for (int i = 0; i < 5; i++)
            {
                told.Add($"end {i}");
                Watch(SetClockRight);
                Watch(Accept);
                Watch(() => Pass(30));
                if (i >= 3) Compare();
                Switch();
            }
            Assert.That((accepted, sides.Sum(side => side.BonusRubies)), Is.EqualTo((mailed, granted)), ToString());
        }

        void Compare()
        {
            here.BonusRubies = Rubies - here.Rubies;                   // the device that the server's present has reached
            Assert.That((LevelsWon, server.LevelsWon, The.progress!.bonusStars), Is.EqualTo((won, won, stars)), ToString());
            var livesLeft = Wealth.GetEnchantExpiration(WealthType.UNLIMITED_LIVES)?.Until ?? TimeSpan.Zero;
            // A clock that is behind by less than an absence, and put right in the next, betrays itself by nothing.
            Assert.That(livesLeft, Is.GreaterThan(here.LivesPaidUntil - Truth - TimeSpan.FromHours(1)), ToString());
            foreach (var kind in kinds)
            {
                int got = bought.GetValueOrDefault(kind) + The.spellSetup.GetInitialBoosters().GetValueOrDefault(kind);
                Assert.That(GlobalLogic.GetBoosterCount(kind), Is.InRange(got - used.GetValueOrDefault(kind), got), $"{kind}\n{this}");
            }
        }

        public override string ToString() => string.Join('\n', told);

        public void Dispose()
        {
            foreach (var side in sides) side.Player?.Dispose();
            server.Dispose();
        }
    }
}
