using VovUzorudid.Core;
using VovUzorudid.Store;

namespace Coppermere.Services.Tests;

public sealed class StorePagesTests : ServicesFixture
{
    [TestCase(StoreType.GoogleStore, "market://details?id=coppermere")]
    [TestCase(StoreType.WindowsStore, "ms-windows-store://pdp/?ProductId=12345")]
    [TestCase(StoreType.MacAppStore, "https://apps.apple.com/app/id12345")]
    [TestCase(StoreType.LinuxStandAlone, null)]
    public void Store_page_uses_the_id_of_the_store(StoreType store, string? page)
    {
        Configure($$"""{ "storeType": {{(int)store}}, "bundle": "coppermere", "storekey": "12345" }""");
        Assert.That(StorePages.Current?.Details, Is.EqualTo(page));
    }
}
