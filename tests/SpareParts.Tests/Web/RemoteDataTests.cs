using Tarnwick;
using VovUzorudid.Mirrorleaf;

namespace Coppermere.SpareParts.Tests;

public sealed class RemoteDataTests
{
    [TestCase(true)]
    [TestCase(false)]
    public void Callback_receives_whether_the_data_was_saved(bool isOnline)
    {
        using var loop = new GameLoop();
        var (database, answers) = (new LocalDatabase(), new List<bool>());
        if (!isOnline) database.Disconnect().Wait();
        database.SaveToRoot("news", new { text = "Rain." }, answers.Add);
        database.SaveToUserJson("news", new { text = "Sun!" }, answers.Add);
        Assert.That(answers, Is.EqualTo([isOnline, isOnline]));
        if (isOnline) Assert.That((database.HasKey("news").Result, database.HasKey("rain").Result), Is.EqualTo((true, false)));
    }
}
