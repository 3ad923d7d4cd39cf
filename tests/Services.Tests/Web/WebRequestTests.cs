using System.Net;
using System.Net.Sockets;
using System.Text;
using VelModule.Network;

namespace Coppermere.Services.Tests;

public sealed class WebRequestTests : ServicesFixture
{
    private const float Timeout = 5;

    private HttpListener _server;
    private string _url;

    [SetUp]
    public void Listen()
    {
        using var free = new TcpListener(IPAddress.Loopback, port: 0);
        free.Start();
        _url = $"http://{free.LocalEndpoint}/";
        free.Stop();
        _server = new() { Prefixes = { _url } };
        _server.Start();
    }

    [TearDown]
    public void StopListening() => _server.Close();

    [Test]
    public void Each_request_type_sends_its_method_headers_and_data()
    {
        var headers = new Dictionary<string, string> { ["Content-Type"] = "application/json", ["Session"] = "7" };
        Assert.That(Ask(WebRequestHelper.Get(_url + "time", Timeout)), Is.EqualTo("GET /time  "));
        Assert.That(Ask(WebRequestHelper.Post(_url, "süß", Timeout)), Is.EqualTo("POST / text/plain süß"));
        Assert.That(Ask(WebRequestHelper.Post(_url, "{}", Timeout, headers)), Is.EqualTo("POST / application/json7 {}"));
        Assert.That(Ask(WebRequestHelper.PostForGzip(_url, "süß", Timeout)), Is.EqualTo("POST / text/plain süß"));
    }

    [Test]
    public void Network_and_http_errors_are_distinguished()
    {
        var answer = WebRequestHelper.Get(_url, Timeout);
        var context = _server.GetContext();
        context.Response.StatusCode = 404;
        context.Response.Close("gone"u8.ToArray(), willBlock: true);
        var (error, text) = Await(answer);
        Assert.That((error.IsNetworkError, error.IsHttpError, text), Is.EqualTo((false, true, "gone")));

        _server.Stop();
        (error, text) = Await(WebRequestHelper.Get(_url, Timeout));
        Assert.That((error.IsNetworkError, error.IsHttpError, text), Is.EqualTo((true, false, (string?)null)));
    }

    [TestCase("off", true, false)]
    [TestCase("slow", true, false)]
    [TestCase("broken", false, true)]
    public void Built_in_servers_simulate_errors(string name, bool isNetworkError, bool isHttpError)
    {
        Configure($$"""{ "hosts": { "game.invalid": "{{name}}" } }""");
        var (error, _) = Await(WebRequestHelper.Get("https://game.invalid/", Timeout), step: 1);
        Assert.That((error.IsNetworkError, error.IsHttpError), Is.EqualTo((isNetworkError, isHttpError)));
    }

    [Test]
    public void Request_can_be_canceled_by_its_id()
    {
        var (texts, stopped) = (new List<string?>(), new TaskCompletionSource<string?>());
        Configure("""{ "hosts": { "slow.invalid": "slow", "good.invalid": "greeter" } }""");
        LocalServers.Add("greeter", (_, _) => LocalServers.Text("hello"));
        var slow = WebRequestHelper.Get("https://slow.invalid/", Timeout, (error, _) => stopped.SetResult(error.Text));
        var good = WebRequestHelper.Get("https://good.invalid/", Timeout, (_, text) => texts.Add(text));
        Assert.That(good, Is.EqualTo(slow + 1));
        Wait(seconds: 1);
        WebRequestHelper.StopRequest(slow);
        WebRequestHelper.StopRequest(good); // has no effect, because this request has already ended
        Assert.That(Await(stopped.Task), Is.EqualTo("canceled"));
        Assert.That(texts, Is.EqualTo(new[] { "hello" }));
    }

    [TestCase("")]
    [TestCase("Zoë & süß ありがとう")]
    public void Compressed_text_can_be_restored(string text)
    {
        Assert.That(GZipCompressor.Decompress(GZipCompressor.Compress(text)), Is.EqualTo(text));
    }

    // Acts as the server: answers the request with a line about it (method, address, headers, text), and returns this line.
    private string Ask(Task<(WebRequestError Error, string? Text)> answer)
    {
        var context = _server.GetContext();
        var body = new MemoryStream();
        context.Request.InputStream.CopyTo(body);
        var isPacked = body.ToArray() is [0x1F, 0x8B, ..];
        var sentText = isPacked ? GZipCompressor.Decompress(body.ToArray()) : Encoding.UTF8.GetString(body.ToArray());
        var request = context.Request;
        var echo = $"{request.HttpMethod} {request.RawUrl} {request.ContentType}{request.Headers["Session"]} {sentText}";
        context.Response.Close(Encoding.UTF8.GetBytes(echo), willBlock: true);
        var (error, text) = Await(answer);
        Assert.That(error.IsOk);
        return text ?? "";
    }
}
