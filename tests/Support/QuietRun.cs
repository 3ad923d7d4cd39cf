using Coppermere.Support;
using NUnit.Framework;

[assembly: SetCulture("")] // of no country: a test that needs one names it
[assembly: SetUICulture("")]

#pragma warning disable CA1050 // outside any namespace it is there for all tests

/// <summary>
/// Most errors that tests cause are expected: each test keeps its own, and shows them if it fails. Their temporary folders go together
/// when all have ended.
/// </summary>
[SetUpFixture]
public sealed class QuietRun
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tests").FullName;

    [OneTimeSetUp]
    public void Begin()
    {
        Whereabouts.GoTo();
        Console.SetError(Console.Out);
        foreach (var place in (string[])["TMPDIR", "TMP"]) Environment.SetEnvironmentVariable(place, _folder);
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
            // something in the background still writes there
        }
    }
}
