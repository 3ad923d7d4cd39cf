using System.Text;
using VelModule.Network;
using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

public sealed class BackendTests : AccountFixture
{
    private readonly List<string> _requests = [];

    [Test]
    public void Requests_have_the_format_that_the_server_expects()
    {
        _requests.Clear();
        LocalServers.Add("listener", Listen);
        AnswerBy("listener");

        Await(Backend.CreateId());
        Await(Backend.Login(new("me", "secret")));
        Await(Backend.GetSocialId("key", new("GOOGLE", "fox"), "proof"));
        Await(Backend.LinkSocialId("key", new("GOOGLE", "fox", ""), "proof"));
        Await(Backend.UnlinkSocialId("key", new("GOOGLE", "fox"), "proof"));
        Await(Backend.DeleteId("key"));

        Assert.That(_requests, Is.EqualTo(new[]
        {
            "POST /CreateId application/json  ",
            """POST /Login application/json  {"userId":"me","password":"secret"}""",
            """POST /GetSocialId application/json key {"socialType":"GOOGLE","socialId":"fox"}""",
            """POST /LinkSocialId application/json key {"socialType":"GOOGLE","socialId":"fox","previousId":""}""",
            """POST /UnlinkSocialId application/json key {"socialType":"GOOGLE","socialId":"fox"}""",
            "POST /DeleteId application/json key ",
        }));
    }

    private async Task<HttpResponseMessage> Listen(HttpRequestMessage request, CancellationToken stop)
    {
        var body = await request.Content!.ReadAsByteArrayAsync(stop);
        var key = ServerCall.HeaderOf(request, "apiKey");
        _requests.Add($"{request.Method} {request.RequestUri!.AbsolutePath} {request.Content.Headers.ContentType} {key} {Encoding.UTF8.GetString(body)}");
        return new() { Content = new StringContent("{}") };
    }
}
