using System.Web;
using Tarnwick;
using VelModule.Network;

namespace Coppermere.Services.Tests;

public sealed class TarnwickRequestTests : ServicesFixture
{
    [SetUp]
    public void SetKey() => Configure("""{ "requestKey": "0123456789abcdef", "hosts": { "game.invalid": "control" } }""");

    [TestCase("a=1&b=2", 24)]
    [TestCase("sixteen letters!", 44)]
    [TestCase("Zoë & süß ありがとう", -1)]
    [TestCase("", 24)]
    public void Decrypted_text_has_no_padding(string text, int length)
    {
        var cipher = Encryptor.Encrypt(text);
        Assert.That(Encryptor.Decrypt(cipher), Is.EqualTo(text));
        if (length >= 0) Assert.That(cipher, Has.Length.EqualTo(length));
    }

    [Test]
    public void Encrypted_request_and_answer_are_readable()
    {
        LocalServers.Add("control", (request, _) =>
            LocalServers.Text(Encryptor.Encrypt("ö " + Encryptor.Decrypt(HttpUtility.UrlDecode(request.RequestUri!.Query["?data=".Length..])))));
        Assert.That(Ask(), Is.EqualTo("ö id=7&lang=en"));
    }

    [TestCase("")]
    [TestCase("no cipher")]
    [TestCase("AAAAAAAAAAAAAAAAAAAAAA==")]
    public void Invalid_answers_are_ignored(string text)
    {
        LocalServers.Add("control", (_, _) => LocalServers.Text(text));
        Assert.That(Ask(), Is.Empty);
    }

    [Test]
    public void Missing_key_returns_an_empty_answer()
    {
        Configure("{}");
        Assert.That(Ask(), Is.Empty);
    }

    private string Ask() =>
        Await(TarnwickRequest.GetAsync("https://game.invalid/api/v1/profile?data=", new Dictionary<string, string> { ["id"] = "7", ["lang"] = "en" }));
}
