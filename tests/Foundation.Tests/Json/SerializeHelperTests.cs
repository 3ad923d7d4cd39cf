using Coppermere.Storage;
using Utility;

namespace Coppermere.Foundation.Tests;

public sealed class SerializeHelperTests
{
    [Test]
    public void Value_that_cannot_be_serialized_is_logged_and_does_not_replace_the_stored_one()
    {
        Preferences.Current = new();
        using var log = new ErrorLog();
        SerializeHelper.SaveJson("speed", 1.5);
        SerializeHelper.SaveJson("speed", double.NaN);
        Assert.That((SerializeHelper.LoadJson<double>("speed"), SerializeHelper.Serialize<Action>(() => { })), Is.EqualTo((1.5, default(string))));
        Assert.That(log.Errors, Has.Count.EqualTo(2).And.All.Contains("Json Serialize Error!!: "));
    }

    [TestCase(null, TypeArgs = [typeof(int[])])]
    [TestCase("no JSON", TypeArgs = [typeof(int[])])]
    [TestCase("{}", TypeArgs = [typeof(Action)])]
    public void Invalid_json_is_logged_and_read_as_null<T>(string? text)
    {
        using var log = new ErrorLog();
        Assert.That(SerializeHelper.Deserialize<T>(text), Is.Null);
        Assert.That(log.Errors, Has.Count.EqualTo(1).And.All.Contains("Json Deserialize Error!!: "));
    }
}
