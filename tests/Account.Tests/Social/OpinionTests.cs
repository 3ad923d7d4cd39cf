using VelModule.Network;

namespace Coppermere.Account.Tests;

public sealed class OpinionTests : AccountFixture
{
    private static readonly Opinion Praise = new(4, "More cherries, \"please\"!", "24.0101.00"), StarsAlone = new(5, "", "24.0101.00");

    [Test]
    public void Feedback_is_stored_without_an_account()
    {
        Ship(("vovuzorudid.configuration", """{ "opinionUrl": "https://opinions.invalid/SendOpinion", "hosts": { "opinions.invalid": "opinions" } }"""));
        var folder = new ServerFolder(Folder, isShared: true);
        LocalServers.Add("opinions", OpinionServer.Make(folder).Answer);
        Assert.That(Await(Praise.Send()) && Await(StarsAlone.Send()));
        Assert.That(folder.ReadAllBut<Opinion>("opinions", ""), Is.EquivalentTo(new[] { Praise, StarsAlone }));
    }

    [Test]
    public void Sending_feedback_fails_without_a_server()
    {
        Ship(("vovuzorudid.configuration", """{ "opinionUrl": "https://opinions.invalid/SendOpinion", "hosts": { "opinions.invalid": "off" } }"""));
        Assert.That(Await(Praise.Send()), Is.False);
    }
}
