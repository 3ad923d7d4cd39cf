using System.Net;
using VelModule.ContentBundleManager;
using VelModule.Network;

namespace Coppermere.Services.Tests.Content;

public sealed class WebStorageTests : ServicesFixture
{
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(5);

    [Test]
    public void Web_storage_keeps_files_below_its_address()
    {
        var files = new Dictionary<string, byte[]>();
        Configure("""{ "hosts": { "levels.test": "levels" } }""");
        LocalServers.Add("levels", async (request, stop) =>
        {
            var path = request.RequestUri!.AbsolutePath;
            if (path.Contains("broken", StringComparison.Ordinal)) return new(HttpStatusCode.InternalServerError);
            if (request.Method == HttpMethod.Put)
            {
                Assert.That(request.Content!.Headers.ContentType?.MediaType, Is.EqualTo("application/json"));
                files[path] = await request.Content.ReadAsByteArrayAsync(stop);
            }
            return files.TryGetValue(path, out var file) ? new() { Content = new ByteArrayContent(file) } : new(HttpStatusCode.NotFound);
        });
        var storage = new WebStorage("https://levels.test/game/");
        var database = new FirebaseDatabase(storage);
        Await(Set(database, "versions", new() { ["levels"] = 3 }));
        Assert.That(files.Keys, Is.EqualTo(new[] { "/game/storage_metadata/versions.json" }));
        Assert.That(Await(database.GetValueAsync<Dictionary<string, int>>("versions", Timeout)), Is.EqualTo(new Dictionary<string, int> { ["levels"] = 3 }));
        Assert.That(Await(database.GetValueAsync<Dictionary<string, int>>("missing", Timeout)), Is.Null);
        Assert.That(Await(database.GetValueAsync<Dictionary<string, int>>("broken", Timeout)), Is.Null);
        Assert.That(() => Await(Set(database, "broken", [])), Throws.TypeOf<HttpRequestException>(), "a failed upload throws an exception");

        static async Task<bool> Set(FirebaseDatabase database, string key, Dictionary<string, int> data)
        {
            await database.SetValueAsyncEditorOnly(key, data);
            return true;
        }
    }

    [Test]
    public void Bucket_uses_the_whole_path_as_file_name()
    {
        var requests = new List<string>();
        Configure("""{ "hosts": { "firebasestorage.googleapis.com": "bucket" } }""");
        LocalServers.Add("bucket", (request, _) =>
        {
            requests.Add($"{request.Method} {request.RequestUri!.PathAndQuery}");
            return LocalServers.Text("levels");
        });
        var (storage, file) = (ContentUpdate.StorageOf("gs://coppermere"), Path.GetTempFileName());
        Assert.That(Await(storage.DownloadFileAsync("Assets/dataset|master/ver_3", file, Timeout)));
        Assert.That(File.ReadAllText(file), Is.EqualTo("levels"));
        File.Delete(file);
        Assert.That(requests, Is.EqualTo(new[] { "GET /v0/b/coppermere/o/Assets%2Fdataset%7Cmaster%2Fver_3?alt=media" }));
    }
}
