using System.Formats.Tar;
using System.IO.Compression;
using VelModule.Network;

namespace Coppermere.SpareParts.Tests;

public sealed class WebRequestHelperExtensionTests : ServicesFixture
{
    private const float Patience = 5;

    [Test]
    public void A_bundle_comes_with_all_its_files_or_not_at_all()
    {
        var packed = Pack("levels/12.bytes", [7, 8]);
        Configure("""{ "hosts": { "whole.invalid": "whole", "part.invalid": "part" } }""");
        LocalServers.Add("whole", (_, _) => Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(packed) }));
        LocalServers.Add("part", (_, _) => Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(packed[..^2]) }));
        var heard = new List<byte[]?>();
        foreach (var host in (string[])["whole", "part"])
        {
            WebRequestHelper.DownloadContentBundle($"https://{host}.invalid/", Patience, (_, bundle) => heard.Add(bundle?["levels/12"]));
            Wait(seconds: 1);
        }
        Assert.That(heard, Is.EqualTo(new[] { [7, 8], (byte[]?)null }));
    }

    [Test]
    public void A_version_of_a_bundle_is_downloaded_once()
    {
        var (packed, questions, heard) = (Pack("levels/12.bytes", [7, 8]), 0, new List<string?>());
        Configure("""{ "hosts": { "game.invalid": "bundles" } }""");
        LocalServers.Add("bundles", (_, _) =>
        {
            questions++;
            return Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(packed) });
        });
        foreach (var hash in (UInt128[])[1, 1, 2, 2])
        {
            var id = WebRequestHelper.DownloadContentBundle("https://game.invalid/", hash, Patience,
                (error, bundle) => heard.Add(error.Text ?? string.Join(' ', bundle!.Keys)));
            if (heard.Count == 3) WebRequestHelper.StopRequest(id);
            Wait(seconds: 1);
        }
        Assert.That(heard, Is.EqualTo(new[] { "levels/12", "levels/12", "levels/12", "canceled" }));
        Assert.That(questions, Is.EqualTo(2));
    }

    private static byte[] Pack(string name, byte[] content)
    {
        var packed = new MemoryStream();
        using (var archive = new TarWriter(new GZipStream(packed, CompressionLevel.Fastest)))
            archive.WriteEntry(new PaxTarEntry(TarEntryType.RegularFile, name) { DataStream = new MemoryStream(content) });
        return packed.ToArray();
    }
}
