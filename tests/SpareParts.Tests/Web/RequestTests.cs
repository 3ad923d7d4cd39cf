using Tarnwick;
using VelModule.Network;
using VelModule.Security.Extensions;
using VovUzorudid.Core;
using VovUzorudid.Core.Security;

namespace Coppermere.SpareParts.Tests;

public sealed class RequestTests : ServicesFixture
{
    [Test]
    public void Who_asks_in_passing_hears_only_answers()
    {
        var heard = new List<string>();
        Configure("""{ "hosts": { "good.invalid": "greeter", "bad.invalid": "broken", "away.invalid": "off" } }""");
        LocalServers.Add("greeter", (_, _) => LocalServers.Text("hello"));
        Request.GET("https://bad.invalid/", heard.Add);
        Request.GET("https://away.invalid/", heard.Add);
        Request.GET("https://good.invalid/", heard.Add);
        Wait(seconds: 1);
        Assert.That(heard, Is.EqualTo(new[] { "<html>", "hello" }));
        Assert.That(() => Await(Request.PostAsync("https://bad.invalid/", "{}")), Throws.InstanceOf<HttpRequestException>());
    }

    [Test]
    public void Headers_go_with_the_next_request_only()
    {
        var heard = new List<string>();
        Configure("""{ "hosts": { "game.invalid": "echo" } }""");
        LocalServers.Add("echo", async (request, stop) =>
            await LocalServers.Text($"{request.Method} {request.Headers.Contains("Session")} "
                + $"{request.Content!.Headers.ContentType} {await request.Content.ReadAsStringAsync(stop)}"));
        Request.SetHeader("Session", "7");
        Request.SetHeader("Content-Type", "text/own");
        Request.PUT("https://game.invalid/", "DELETE", "a"u8.ToArray(), heard.Add);
        Request.POST("https://game.invalid/", new Dictionary<string, string> { ["name"] = "ö&" }, heard.Add);
        Wait(seconds: 1);
        Assert.That(heard, Is.EqualTo(new[] { "DELETE True text/own a", "POST False application/x-www-form-urlencoded name=%C3%B6%26" }));
    }

    [Test]
    public void Whole_objects_come_back()
    {
        PreferencesSerializer.Save("list", new List<DateTime> { new(2024, 3, 1), default });
        Assert.That(PreferencesSerializer.Load<List<DateTime>>("list"), Is.EqualTo(new[] { new DateTime(2024, 3, 1), default }));
        Assert.That(PreferencesSerializer.Load<List<DateTime>>("missing"), Is.Null);
    }

    [TestCase("")]
    [TestCase("Zoë & süß ありがとう")]
    public void Packed_texts_come_back(string text) => Assert.That(Compresser.Unzip(Compresser.Zip(text)), Is.EqualTo(text));

    [Test]
    public void Any_key_can_hide_a_text()
    {
        var (key, begin) = ("0123456789abcdef"u8.ToArray(), new byte[16]);
        var secret = Cipher.Encrypt("süß", key, begin);
        Assert.That(Cipher.Decrypt(secret, key, begin), Is.EqualTo("süß"));
        Assert.That(Cipher.Encrypt("süß", key, key), Is.Not.EqualTo(secret));
    }
}
