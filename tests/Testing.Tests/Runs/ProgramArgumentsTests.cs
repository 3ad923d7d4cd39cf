namespace VelModule.Probeboard.Tests.Runs;

public sealed class ProgramArgumentsTests
{
    [TestCase("", null)]
    [TestCase("--test --level 12 --log", null)]
    [TestCase("--editor", null)]
    [TestCase("--editor 42 --test", null)]
    [TestCase("match3-twedu://test?UserLv=5", null)]
    [TestCase("RUNGROUP=night levels=1 PlayCount=2", null)]
    [TestCase("--levle 12", "--levle")]
    [TestCase("--test 12", "12")]
    [TestCase("--level", "--level")]
    [TestCase("--level --test", "--level")]
    [TestCase("RunGroup=night Level=1-2", "Level=1-2")]
    [TestCase("RunGroup=night", "Levels")]
    public void Unknown_arguments_are_reported(string arguments, string? named)
    {
        var fault = ProgramArguments.FindFault(arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Assert.That(fault, named is null ? Is.Null : Does.Contain(named));
    }
}
