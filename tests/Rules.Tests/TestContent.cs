using Coppermere.Content;

namespace Custom.Tests;

/// <summary>Opens the folder with the game's data files before any test runs.</summary>
[SetUpFixture]
public sealed class TestContent
{
    [OneTimeSetUp]
    public void Open() => Resources.Current = Resources.InFolder(Path.Combine(AppContext.BaseDirectory, "content"));
}
