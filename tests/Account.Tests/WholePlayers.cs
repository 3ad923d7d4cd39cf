namespace Coppermere.Account.Tests;

/// <summary>Connects the classes for players' data to each other before all tests, so that items have the same effects as in the game.</summary>
[SetUpFixture]
public sealed class WholePlayers
{
    [OneTimeSetUp]
    public void Connect() => PlayerParts.Connect();
}
