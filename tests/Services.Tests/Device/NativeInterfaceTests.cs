using Tarnwick;

namespace Coppermere.Services.Tests;

public sealed class NativeInterfaceTests : ServicesFixture
{
    [Test]
    public async Task Every_alert_has_an_answer_also_when_none_can_be_shown()
    {
        Assert.That(await NativeInterface.ShowAlert("Hello", "", "Yes"), Is.False);
        var alerts = new Alerts();
        NativeInterface.Alerts = alerts;
        var (first, second) = (NativeInterface.ShowAlert("First", "", "Yes"), NativeInterface.ShowAlert("Second", "", "Yes"));
        alerts.Asked["Second"].SetException(new InvalidOperationException("hidden"));
        alerts.Asked["First"].SetResult(true);
        Assert.That((await first, await second), Is.EqualTo((true, false)));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "hidden" }));
    }

    [TestCase("file:///etc/passwd")]
    [TestCase("notes.txt")]
    [TestCase("")]
    public void Only_pages_of_the_web_and_of_stores_are_opened(string url) => Assert.That(NativeInterface.OpenURL(url), Is.False);

    private sealed class Alerts : IAlerts
    {
        public Dictionary<string, TaskCompletionSource<bool>> Asked { get; } = [];

        public Task<bool> Ask(string title, string message, string positiveButton, string? negativeButton) =>
            (Asked[title] = new()).Task;
    }
}
