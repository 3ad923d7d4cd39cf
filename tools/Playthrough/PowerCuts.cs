using System.Diagnostics;
using Coppermere.Player;
using Custom;
using Dovudaz;
using Dovudaz.BinarySerializer;

namespace Coppermere.Playthrough;

/// <summary>A test that kills the game again and again, often shortly after a level was won, and counts items that players lose or get twice.</summary>
internal sealed class PowerCuts : IDisposable
{
    // One swap in the middle column wins this level.
    private const string Level = """
        moves: 1
        goal: destroy a 3
        colors: b c d e

        board:
        +++
        aba
        bac
        cbd
        """;

    private static readonly (int X, int Y)[] Swap = [(360, 686), (360, 602)];
    private static readonly (int X, int Y) ClaimButton = (360, 900); // canvas position of the button that claims the boosters that some levels give
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(60);

    private readonly Desktop _desktop = new();
    private readonly string _folder = Directory.CreateTempSubdirectory("game").FullName;
    private readonly string _game;
    private readonly Ledger _ledger;
    private readonly int _levels;
    private volatile bool _isWon;

    /// <param name="game">Path of the built executable. The test uses a copy in which all levels are easy.</param>
    public PowerCuts(string game)
    {
        _ledger = new(Path.Combine(_desktop.PlayersFolder, "Coppermere"));
        using (var copy = Process.Start("cp", ["-r", Path.GetDirectoryName(Path.GetFullPath(game)) + "/.", _folder])) copy.WaitForExit();
        _game = Path.Combine(_folder, Path.GetFileName(game));

        var content = Path.Combine(_folder, "content");
        File.Delete(Path.Combine(content, LevelFiles.Folder, "TutorialDataMaster.json")); // the tutorials don't fit the replaced levels
        var rules = new CustomGameInitializer();
        var level = BinarySerializationManager.Write(LevelText.Read(Level, rules), rules);
        foreach (var file in Directory.GetFiles(Path.Combine(content, Path.GetDirectoryName(LevelFiles.PathOf(1))!)))
        {
            File.WriteAllBytes(file, level);
            _levels++;
        }
    }

    /// <summary>Kills the game the given number of times. Returns true if the player has lost nothing and received nothing twice.</summary>
    public bool Run(int times)
    {
        for (var i = 1; i <= times; i++)
        {
            if (i % 2 == 0) WinLevel();
            else StartGame();
            Play(TimeSpan.FromSeconds(Random.Shared.NextDouble() * (i % 2 == 0 ? 4 : 12)));
            _desktop.Kill();
            _ledger.Compare();
            Console.WriteLine($"{i} of {times}: {_ledger.LevelsWon} levels won, {_ledger.Lost} lost, {_ledger.Doubled} doubled");
        }
        Console.WriteLine($"lost: {_ledger.Lost}, doubled: {_ledger.Doubled}");
        return _ledger is { Lost: 0, Doubled: 0 };
    }

    public void Dispose()
    {
        _desktop.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void StartGame(params string[] arguments)
    {
        _isWon = false;
        _desktop.Open(_game, line => _isWon |= _ledger.ReadLine(line), ["--log", .. arguments]);
    }

    private void WinLevel()
    {
        StartGame("--level", $"{_ledger.LevelsWon % _levels + 1}");
        for (var end = DateTime.UtcNow + Timeout; !_isWon && DateTime.UtcNow < end;) Click([ClaimButton, .. Swap]);
    }

    /// <summary>Clicks at random in the area where most buttons are, for the given time.</summary>
    private void Play(TimeSpan time)
    {
        for (var end = DateTime.UtcNow + time; DateTime.UtcNow < end;) Click((Random.Shared.Next(180, 540), Random.Shared.Next(560, 1240)));
    }

    private void Click(params ReadOnlySpan<(int X, int Y)> positions)
    {
        foreach (var (x, y) in positions)
        {
            if (_desktop.Window is null) return;
            _desktop.PointAt(x, y);
            _desktop.Click();
        }
    }
}
