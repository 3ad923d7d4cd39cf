namespace Coppermere.SpareParts.Tests.MasterData;

/// <summary>Master data needs a running game, which holds the player's records.</summary>
[SetUpFixture]
public sealed class MasterDataGame
{
    private GameLoop _loop;

    [OneTimeSetUp]
    public void Begin() => _loop = new();

    [OneTimeTearDown]
    public void End() => _loop.Dispose();
}
