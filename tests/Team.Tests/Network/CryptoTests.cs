using System.Security.Cryptography;
using VelModule.Security;

namespace Coppermere.Team.Tests;

public sealed class CryptoTests : ServicesFixture
{
    [SetUp]
    public void GiveKey() => Configure("""{ "teamKey": "0123456789abcdef" }""");

    [TestCase(0, 16, "")]
    [TestCase(3, 16, "AQID")]
    [TestCase(16, 32, "AQIDBAUGBwgJCgsMDQ4PEA==")]
    public void Whole_messages_come_back_bytes_as_the_text_that_they_became(int length, int encryptedLength, string text)
    {
        var data = Enumerable.Range(1, length).Select(number => (byte)number).ToArray();
        Assert.That(Crypto.EncryptBinaryWithAES(data), Has.Length.EqualTo(encryptedLength));
        Assert.That(Crypto.DecryptBinaryWithAES(Crypto.EncryptBinaryWithAES(data)), Is.EqualTo(data));
        Assert.That(Crypto.DecryptWithAES(Crypto.EncryptWithAES(data)), Is.EqualTo(text));
        Assert.That(Crypto.DecryptWithAES(Crypto.EncryptWithAES(text + "ö")), Is.EqualTo(text + "ö"));
    }

    [Test]
    public void The_key_is_where_each_message_begins()
    {
        // AES-128 of sixteen zeros with this key, where the first block is mixed with the key itself.
        using var aes = Aes.Create();
        aes.Key = "0123456789abcdef"u8.ToArray();
        Assert.That(Crypto.EncryptBinaryWithAES("0123456789abcdef"u8.ToArray())[..16], Is.EqualTo(aes.EncryptEcb(new byte[16], PaddingMode.None)));
    }

    [Test]
    public void With_another_key_nothing_can_be_read()
    {
        var secret = Crypto.EncryptWithAES("the oven is warm");
        Configure("""{ "teamKey": "fedcba9876543210" }""");
        Assert.That(() => Crypto.DecryptWithAES(secret), Throws.InstanceOf<CryptographicException>());
    }
}
