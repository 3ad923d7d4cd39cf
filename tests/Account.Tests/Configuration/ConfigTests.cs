using VovUzorudid.Helios;
using VovUzorudid.VelBSConfig;
using Environment = VovUzorudid.VelBSConfig.Environment;

namespace Coppermere.Account.Tests;

public sealed class ConfigTests : ServicesFixture
{
    private const string Servers =
        """{ "staging": { "helios": { "loginUrl": "https://try" } }, "production": { "helios": { "LOGINURL": "https://play", "timeOutSec": 3 } } }""";

    [TestCase("production", "https://play", 3)]
    [TestCase("Production", "https://try", 15)]
    [TestCase("", "https://try", 15)]
    public void Environment_decides_the_server_addresses(string environment, string url, int timeOut)
    {
        Ship(("velbs.configuration", $$"""{ "TargetEnv": "{{environment}}", "configs": {{Servers}} }"""));
        Assert.That((HeliosConfig.Config.LoginUrl, HeliosConfig.Config.TimeOutSec), Is.EqualTo((url, timeOut)));
        Assert.That(ConfigManager.GetConfig<HeliosConfig>(Environment.Production, ConfigKey.Helios)?.LoginUrl, Is.EqualTo("https://play"));
    }

    [Test]
    public void Environment_can_be_changed_while_the_game_is_running()
    {
        Ship(("velbs.configuration", $$"""{ "TargetEnv": "production", "configs": {{Servers}} }"""));
        var changes = new List<Environment>();
        ConfigManager.OnChangeTargetEnvironment += changes.Add;
        ConfigManager.TargetEnvironment = Environment.Staging;
        Assert.That((HeliosConfig.Config.LoginUrl, ConfigManager.TargetEnvironment), Is.EqualTo(("https://try", Environment.Staging)));
        Assert.That(changes, Is.EqualTo(new[] { Environment.Staging }));
    }

    [TestCase("")]
    [TestCase("{")]
    [TestCase("""{ "configs": { "production": {} } }""")]
    [TestCase("""{ "configs": { "staging": { "Helios": {} } } }""")]
    [TestCase("""{ "configs": { "staging": { "helios": "https://try" } } }""")]
    public void Damaged_configuration_gives_default_settings(string text)
    {
        Ship(("velbs.configuration", text));
        Assert.That(HeliosConfig.Config, Is.EqualTo(new HeliosConfig()));
    }
}
