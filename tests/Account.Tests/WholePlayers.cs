namespace Coppermere.Account.Tests;

/// <summary>Whatever comes to the players of these tests does what it does in the game.</summary>
[SetUpFixture]
public sealed class WholePlayers
{
    [OneTimeSetUp]
    public void Connect() => PlayerParts.Connect();
}
