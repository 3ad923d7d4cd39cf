using Coppermere.Support;
using NUnit.Framework;

[assembly: SetCulture("")] // all tests use the invariant culture unless they set another one
[assembly: SetUICulture("")]

#pragma warning disable CA1050 // outside any namespace, so that NUnit applies it to all tests

/// <summary>
/// Keeps expected errors out of the output: each test collects its own and shows them if it fails. Deletes the temporary folders of all
/// tests at the end.
/// </summary>
[SetUpFixture]
public sealed class QuietRun
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tests").FullName;

    [OneTimeSetUp]
    public void Begin()
    {
        TestTimeZone.Set();
        TestClock.Set();
        Console.SetError(Console.Out);
        foreach (var variable in (string[])["TMPDIR", "TMP"]) Environment.SetEnvironmentVariable(variable, _folder);
    }

    [OneTimeTearDown]
    public void RemoveFolders()
    {
        try
        {
            Directory.Delete(_folder, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // the folder stays, because background work is still writing to it
        }
    }
}
