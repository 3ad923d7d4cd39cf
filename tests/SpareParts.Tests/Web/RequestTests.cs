using Tarnwick;
using VelModule.Network;
using VelModule.Security.Extensions;
using VovUzorudid.Core;
using VovUzorudid.Core.Security;

namespace Coppermere.SpareParts.Tests;

public sealed class RequestTests : ServicesFixture
{
    [Test]
    public void Callbacks_are_called_only_if_the_server_answers()
    {
        var received = new List<string>();
        Configure("""{ "hosts": { "good.invalid": "greeter", "bad.invalid": "broken", "away.invalid": "off" } }""");
        LocalServers.Add("greeter", (_, _) => LocalServers.Text("hello"));
        Request.GET("https://bad.invalid/", received.Add);
        Request.GET("https://away.invalid/", received.Add);
        Request.GET("https://good.invalid/", received.Add);
        Wait(seconds: 1);
        Assert.That(received, Is.EqualTo(new[] { "<html>", "hello" }));
        Assert.That(() => Await(Request.PostAsync("https://bad.invalid/", "{}")), Throws.InstanceOf<HttpRequestException>());
    }

    [Test]
    public void Headers_apply_only_to_the_next_request()
    {
        var received = new List<string>();
        Configure("""{ "hosts": { "game.invalid": "echo" } }""");
        LocalServers.Add("echo", async (request, stop) =>
            await LocalServers.Text($"{request.Method} {request.Headers.Contains("Session")} "
                + $"{request.Content!.Headers.ContentType} {await request.Content.ReadAsStringAsync(stop)}"));
        Request.SetHeader("Session", "7");
        Request.SetHeader("Content-Type", "text/own");
        Request.PUT("https://game.invalid/", "DELETE", "a"u8.ToArray(), received.Add);
        Request.POST("https://game.invalid/", new Dictionary<string, string> { ["name"] = "ö&" }, received.Add);
        Wait(seconds: 1);
        Assert.That(received, Is.EqualTo(new[] { "DELETE True text/own a", "POST False application/x-www-form-urlencoded name=%C3%B6%26" }));
    }

    [Test]
    public void Serialized_objects_are_read_back_unchanged()
    {
        PreferencesSerializer.Save("list", new List<DateTime> { new(2024, 3, 1), default });
        Assert.That(PreferencesSerializer.Load<List<DateTime>>("list"), Is.EqualTo(new[] { new DateTime(2024, 3, 1), default }));
        Assert.That(PreferencesSerializer.Load<List<DateTime>>("missing"), Is.Null);
    }

    [TestCase("")]
    [TestCase("Zoë & süß ありがとう")]
    public void Compressed_texts_are_read_back_unchanged(string text) => Assert.That(Compresser.Unzip(Compresser.Zip(text)), Is.EqualTo(text));

    [Test]
    public void Encrypted_texts_depend_on_key_and_IV()
    {
        var (key, iv) = ("0123456789abcdef"u8.ToArray(), new byte[16]);
        var secret = Cipher.Encrypt("süß", key, iv);
        Assert.That(Cipher.Decrypt(secret, key, iv), Is.EqualTo("süß"));
        Assert.That(Cipher.Encrypt("süß", key, key), Is.Not.EqualTo(secret));
    }
}
