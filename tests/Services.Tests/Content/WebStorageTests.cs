using System.Net;
using VelModule.ContentBundleManager;
using VelModule.Network;

namespace Coppermere.Services.Tests.Content;

public sealed class WebStorageTests : ServicesFixture
{
    [Test]
    public void Files_lie_below_the_address_and_one_that_is_missing_is_no_failure()
    {
        Configure("""{ "hosts": { "levels.test": "levels" } }""");
        LocalServers.Add("levels", (request, _) => request.RequestUri!.AbsolutePath switch
        {
            "/game/ContentBundle/version.json" => LocalServers.Text("{}"),
            "/game/broken" => Task.FromResult(new HttpResponseMessage(HttpStatusCode.InternalServerError)),
            _ => Task.FromResult(new HttpResponseMessage(HttpStatusCode.NotFound)),
        });
        var storage = new WebStorage("https://levels.test/game/");
        using (var text = new StreamReader(Await(storage.OpenAsync("ContentBundle/version.json", default))!)) Assert.That(text.ReadToEnd(), Is.EqualTo("{}"));
        Assert.That(Await(storage.OpenAsync("missing", default)), Is.Null);
        Assert.That(() => Await(storage.OpenAsync("broken", default)), Throws.TypeOf<HttpRequestException>());
    }
}
