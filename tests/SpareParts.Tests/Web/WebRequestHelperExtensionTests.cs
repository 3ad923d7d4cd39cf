using System.Formats.Tar;
using System.IO.Compression;
using VelModule.Network;

namespace Coppermere.SpareParts.Tests;

public sealed class WebRequestHelperExtensionTests : ServicesFixture
{
    private const float TimeoutSeconds = 5;

    [Test]
    public void Incomplete_bundles_are_rejected()
    {
        var packed = Pack("levels/12.bytes", [7, 8]);
        Configure("""{ "hosts": { "whole.invalid": "whole", "part.invalid": "part" } }""");
        LocalServers.Add("whole", (_, _) => Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(packed) }));
        LocalServers.Add("part", (_, _) => Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(packed[..^2]) }));
        var received = new List<byte[]?>();
        foreach (var host in (string[])["whole", "part"])
        {
            WebRequestHelper.DownloadContentBundle($"https://{host}.invalid/", TimeoutSeconds, (_, bundle) => received.Add(bundle?["levels/12"]));
            Wait(seconds: 1);
        }
        Assert.That(received, Is.EqualTo(new[] { [7, 8], (byte[]?)null }));
    }

    [Test]
    public void Each_version_of_a_bundle_is_downloaded_only_once()
    {
        var (packed, requests, received) = (Pack("levels/12.bytes", [7, 8]), 0, new List<string?>());
        Configure("""{ "hosts": { "game.invalid": "bundles" } }""");
        LocalServers.Add("bundles", (_, _) =>
        {
            requests++;
            return Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(packed) });
        });
        foreach (var hash in (UInt128[])[1, 1, 2, 2])
        {
            var id = WebRequestHelper.DownloadContentBundle("https://game.invalid/", hash, TimeoutSeconds,
                (error, bundle) => received.Add(error.Text ?? string.Join(' ', bundle!.Keys)));
            if (received.Count == 3) WebRequestHelper.StopRequest(id);
            Wait(seconds: 1);
        }
        Assert.That(received, Is.EqualTo(new[] { "levels/12", "levels/12", "levels/12", "canceled" }));
        Assert.That(requests, Is.EqualTo(2));
    }

    private static byte[] Pack(string name, byte[] content)
    {
        var packed = new MemoryStream();
        using (var archive = new TarWriter(new GZipStream(packed, CompressionLevel.Fastest)))
            archive.WriteEntry(new PaxTarEntry(TarEntryType.RegularFile, name) { DataStream = new MemoryStream(content) });
        return packed.ToArray();
    }
}
