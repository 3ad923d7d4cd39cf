namespace Coppermere.Stage.Tests.Scenes;

public sealed class MessageTests : StageFixture
{
    [Test]
    public void Messages_reach_all_live_listeners()
    {
        var (above, below, hidden) = (new Listener(), new Listener(), new Listener());
        Add(new("above", above) { new Thing("below", below), new Thing("hidden", hidden) { Active = false } });
        World.Scenes.BroadcastMessage("news", 3);
        Assert.That(above.Received + below.Received + hidden.Received, Is.EqualTo("news 3news 3"));
    }

    private sealed class Listener : Trait, IMessageListener
    {
        public string Received { get; private set; } = "";
        public void OnMessage(string name, object? argument) => Received += $"{name} {argument}";
    }
}
