using System.Security.Cryptography;
using VelModule.Security;

namespace Coppermere.Team.Tests;

public sealed class CryptoTests : ServicesFixture
{
    [SetUp]
    public void SetKey() => Configure("""{ "teamKey": "0123456789abcdef" }""");

    [TestCase(0, 16, "")]
    [TestCase(3, 16, "AQID")]
    [TestCase(16, 32, "AQIDBAUGBwgJCgsMDQ4PEA==")]
    public void Encrypted_data_can_be_decrypted(int length, int encryptedLength, string text)
    {
        var data = Enumerable.Range(1, length).Select(number => (byte)number).ToArray();
        Assert.That(Crypto.EncryptBinaryWithAES(data), Has.Length.EqualTo(encryptedLength));
        Assert.That(Crypto.DecryptBinaryWithAES(Crypto.EncryptBinaryWithAES(data)), Is.EqualTo(data));
        Assert.That(Crypto.DecryptWithAES(Crypto.EncryptWithAES(data)), Is.EqualTo(text));
        Assert.That(Crypto.DecryptWithAES(Crypto.EncryptWithAES(text + "ö")), Is.EqualTo(text + "ö"));
    }

    [Test]
    public void Key_is_used_as_initialization_vector()
    {
        // The first block equals the vector, so CBC encrypts sixteen zeros.
        using var aes = Aes.Create();
        aes.Key = "0123456789abcdef"u8.ToArray();
        Assert.That(Crypto.EncryptBinaryWithAES("0123456789abcdef"u8.ToArray())[..16], Is.EqualTo(aes.EncryptEcb(new byte[16], PaddingMode.None)));
    }

    [Test]
    public void Decrypting_with_another_key_fails()
    {
        var secret = Crypto.EncryptWithAES("the oven is warm");
        Configure("""{ "teamKey": "fedcba9876543210" }""");
        Assert.That(() => Crypto.DecryptWithAES(secret), Throws.InstanceOf<CryptographicException>());
    }
}
