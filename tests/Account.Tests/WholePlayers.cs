namespace Coppermere.Account.Tests;

/// <summary>Connects the parts of players, so that items have the same effects as in the game.</summary>
[SetUpFixture]
public sealed class WholePlayers
{
    [OneTimeSetUp]
    public void Connect() => PlayerParts.Connect();
}
