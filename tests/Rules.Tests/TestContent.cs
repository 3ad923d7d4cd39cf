using Coppermere.Content;

namespace Custom.Tests;

/// <summary>Loads the tables that ship with the game for all tests.</summary>
[SetUpFixture]
public sealed class TestContent
{
    [OneTimeSetUp]
    public void Open() => Resources.Current = Resources.InFolder(Path.Combine(AppContext.BaseDirectory, "content"));
}
