namespace Coppermere.SpareParts.Tests.MasterData;

/// <summary>Master data belongs to a game: it knows the records of its player.</summary>
[SetUpFixture]
public sealed class MasterDataGame
{
    private GameLoop _loop;

    [OneTimeSetUp]
    public void Begin() => _loop = new();

    [OneTimeTearDown]
    public void End() => _loop.Dispose();
}
