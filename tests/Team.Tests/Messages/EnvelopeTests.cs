using System.Security.Cryptography;
using VelModule.Security;
using VelModule.TeamRef.CommonProtocol;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Tests;

public sealed class EnvelopeTests : ServicesFixture
{
    [SetUp]
    public void SetKey() => SetKey("0123456789abcdef");

    [Test]
    public void Request_is_encrypted_in_the_format_of_the_server()
    {
        // EntryReq.with-id.hex as bytes | base64 -w0 | openssl enc -aes-128-cbc -K $key -iv $key | base64 -w0
        const string Encrypted = "zlzj7AUpPWyT+ATDqJtx47ToYOJFDQe5u42M4mVruVFDzX9BX8dLW7ijLp2by8q9UWbs0PPqzeSscMtgMJvxTDmpgdcZvC4MyD+ykpej+nJp2Y"
        + "CuQn9Ri2Bhq4chm1RWgIGp/nbjHFol26vEy3bLVVS1WuI3VoYOzkVNdK1md9o7ZVUi4W45VtOnctt+b4sRp4n58ROfXY7JszP2y+LalKrojKp2"
        + "ec3lpZoGZUPw+h0=";
        var data = Message.Build(builder => ClearStageReq.CreateClearStageReq(builder, builder.CreateString("user-1"), userLevel: 149, playLevel: 148));
        Assert.That(Envelope.Seal("user-1", "", "Common/clearStage", data), Is.EqualTo(Encrypted));
    }

    [Test]
    public void Response_with_another_key_is_rejected()
    {
        var response = Crypto.EncryptWithAES(Message.Build(builder => EntryResp.CreateEntryResp(builder, ErrorCode.TeamIsFull)));
        Assert.That(Envelope.Open(response).Error, Is.EqualTo(ErrorCode.TeamIsFull));
        SetKey("fedcba9876543210");
        Assert.That(() => Envelope.Open(response), Throws.InstanceOf<CryptographicException>());
        Assert.That(() => Envelope.Open("<html>"), Throws.InstanceOf<FormatException>());
    }

    private static void SetKey(string key) => Configure($$"""{ "teamKey": "{{key}}" }""");
}
