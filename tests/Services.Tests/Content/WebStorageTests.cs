using System.Net;
using VelModule.ContentBundleManager;
using VelModule.Network;

namespace Coppermere.Services.Tests.Content;

public sealed class WebStorageTests : ServicesFixture
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    [Test]
    public void Files_lie_below_the_address()
    {
        var files = new Dictionary<string, byte[]>();
        Configure("""{ "hosts": { "levels.test": "levels" } }""");
        LocalServers.Add("levels", async (request, stop) =>
        {
            var path = request.RequestUri!.AbsolutePath;
            if (path.Contains("broken", StringComparison.Ordinal)) return new(HttpStatusCode.InternalServerError);
            if (request.Method == HttpMethod.Put) files[path] = await request.Content!.ReadAsByteArrayAsync(stop);
            return files.TryGetValue(path, out var file) ? new() { Content = new ByteArrayContent(file) } : new(HttpStatusCode.NotFound);
        });
        var storage = new WebStorage("https://levels.test/game/");
        var database = new StorageDatabase(storage);
        Await(Set(database, "versions", new() { ["levels"] = 3 }));
        Assert.That(files.Keys, Is.EqualTo(new[] { "/game/versions.json" }));
        Assert.That(Await(database.GetValueAsync<Dictionary<string, int>>("versions", Patience)), Is.EqualTo(new Dictionary<string, int> { ["levels"] = 3 }));
        Assert.That(Await(database.GetValueAsync<Dictionary<string, int>>("missing", Patience)), Is.Null);
        Assert.That(Await(database.GetValueAsync<Dictionary<string, int>>("broken", Patience)), Is.Null);
        Assert.That(() => Await(Set(database, "broken", [])), Throws.TypeOf<HttpRequestException>(), "a maker hears that nothing has come there");

        static async Task<bool> Set(StorageDatabase database, string key, Dictionary<string, int> data)
        {
            await database.SetValueAsyncEditorOnly(key, data);
            return true;
        }
    }
}
