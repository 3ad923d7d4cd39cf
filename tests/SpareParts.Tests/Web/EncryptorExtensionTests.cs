using Tarnwick;

namespace Coppermere.SpareParts.Tests;

public sealed class EncryptorExtensionTests
{
    [Test]
    public void A_short_key_begins_again_at_its_end() =>
        Assert.That(Encryptor.EncodeWithKey("abc", "ab"), Is.EqualTo(Convert.ToBase64String([0, 0, 'c' ^ 'a'])));
}
