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
    public void The_environment_decides_where_the_servers_are(string environment, string url, int timeOut)
    {
        Ship(("velbs.configuration", $$"""{ "TargetEnv": "{{environment}}", "configs": {{Servers}} }"""));
        Assert.That((HeliosConfig.Config.LoginUrl, HeliosConfig.Config.TimeOutSec), Is.EqualTo((url, timeOut)));
        Assert.That(ConfigManager.GetConfig<HeliosConfig>(Environment.Production, ConfigKey.Helios)?.LoginUrl, Is.EqualTo("https://play"));
    }

    [Test]
    public void Other_servers_can_be_chosen_while_the_game_runs()
    {
        Ship(("velbs.configuration", $$"""{ "TargetEnv": "production", "configs": {{Servers}} }"""));
        var told = new List<Environment>();
        ConfigManager.OnChangeTargetEnvironment += told.Add;
        ConfigManager.TargetEnvironment = Environment.Staging;
        Assert.That((HeliosConfig.Config.LoginUrl, ConfigManager.TargetEnvironment), Is.EqualTo(("https://try", Environment.Staging)));
        Assert.That(told, Is.EqualTo(new[] { Environment.Staging }));
    }

    [TestCase("")]
    [TestCase("{")]
    [TestCase("""{ "configs": { "production": {} } }""")]
    [TestCase("""{ "configs": { "staging": { "Helios": {} } } }""")]
    [TestCase("""{ "configs": { "staging": { "helios": "https://try" } } }""")]
    public void A_damaged_one_names_no_servers(string text)
    {
        Ship(("velbs.configuration", text));
        Assert.That(HeliosConfig.Config, Is.EqualTo(new HeliosConfig()));
    }
}
