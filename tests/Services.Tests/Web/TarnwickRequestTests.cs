using System.Web;
using Tarnwick;
using VelModule.Network;

namespace Coppermere.Services.Tests;

public sealed class TarnwickRequestTests : ServicesFixture
{
    [SetUp]
    public void GiveKey() => Configure("""{ "requestKey": "0123456789abcdef", "hosts": { "game.invalid": "control" } }""");

    [TestCase("a=1&b=2", 24)]
    [TestCase("sixteen letters!", 44)]
    [TestCase("Zoë & süß ありがとう", -1)]
    [TestCase("", 24)]
    public void What_was_encrypted_comes_back_without_padding(string text, int length)
    {
        var cipher = Encryptor.Encrypt(text);
        Assert.That(Encryptor.Decrypt(cipher), Is.EqualTo(text));
        if (length >= 0) Assert.That(cipher, Has.Length.EqualTo(length));
    }

    [Test]
    public void A_server_reads_the_question_and_is_understood()
    {
        LocalServers.Add("control", (request, _) =>
            LocalServers.Text(Encryptor.Encrypt("ö " + Encryptor.Decrypt(HttpUtility.UrlDecode(request.RequestUri!.Query["?data=".Length..])))));
        Assert.That(Ask(), Is.EqualTo("ö id=7&lang=en"));
    }

    [TestCase("")]
    [TestCase("no cipher")]
    [TestCase("AAAAAAAAAAAAAAAAAAAAAA==")]
    public void Nonsense_is_no_answer(string text)
    {
        LocalServers.Add("control", (_, _) => LocalServers.Text(text));
        Assert.That(Ask(), Is.Empty);
    }

    [Test]
    public void Without_a_key_there_is_no_answer()
    {
        Configure("{}");
        Assert.That(Ask(), Is.Empty);
    }

    private string Ask() =>
        Await(TarnwickRequest.GetAsync("https://game.invalid/api/v1/profile?data=", new Dictionary<string, string> { ["id"] = "7", ["lang"] = "en" }));
}
