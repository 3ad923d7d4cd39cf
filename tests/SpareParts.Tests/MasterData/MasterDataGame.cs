namespace Coppermere.SpareParts.Tests.MasterData;

/// <summary>Starts a game loop, because it holds the list of the player's records for levels and other master data.</summary>
[SetUpFixture]
public sealed class MasterDataGame
{
    private GameLoop _loop;

    [OneTimeSetUp]
    public void Begin() => _loop = new();

    [OneTimeTearDown]
    public void End() => _loop.Dispose();
}
