using Coppermere.Storage;

namespace Coppermere.Player.Tests;

/// <summary>Each test begins with a player of whom nothing is stored.</summary>
public abstract class NewPlayer
{
    protected GameLoop Loop { get; set; } = null!;

    [SetUp]
    public void Start()
    {
        Preferences.Current = new();
        Loop = new();
    }

    [TearDown]
    public void End() => Loop.Dispose();
}
