using Tarnwick;

namespace Coppermere.SpareParts.Tests;

public sealed class EncryptorExtensionTests
{
    [Test]
    public void Short_keys_are_repeated() =>
        Assert.That(Encryptor.EncodeWithKey("abc", "ab"), Is.EqualTo(Convert.ToBase64String([0, 0, 'c' ^ 'a'])));
}
