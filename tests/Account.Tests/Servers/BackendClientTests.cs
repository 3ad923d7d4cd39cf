using System.Net;
using VelModule.Network;
using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

public sealed class BackendClientTests : ServicesFixture
{
    [TestCase(200, """{"result":"success"}""", "success", false)]
    [TestCase(200, "{}", null, false)]
    [TestCase(200, "  ", "no answer", false)]
    [TestCase(200, "<html>", "no answer", false)]
    [TestCase(500, """{"result":"success"}""", "no answer", false)]
    [TestCase(200, "Invalid authentication credentials", "no answer", true)]
    [TestCase(401, """{"reason":"Invalid authentication credentials"}""", "no answer", true)]
    public void Only_valid_responses_are_returned(int status, string text, string? result, bool isExpired)
    {
        Configure("""{ "hosts": { "game.invalid": "server" } }""");
        LocalServers.Add("server", (_, _) => Task.FromResult(new HttpResponseMessage((HttpStatusCode)status) { Content = new StringContent(text) }));

        var answer = Await(new BackendClient("Test", 15).CallRestApi<DeleteIdResponse>("https://game.invalid/DeleteId", ""));

        Assert.That(answer is null ? "no answer" : answer.result, Is.EqualTo(result));
        Assert.That(HeliosHelper.CurrentState == LoginState.SessionExpired, Is.EqualTo(isExpired));
    }
}
