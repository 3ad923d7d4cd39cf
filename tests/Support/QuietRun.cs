using NUnit.Framework;

#pragma warning disable CA1050 // outside any namespace it is there for all tests

/// <summary>Most errors that tests cause are expected. Each test keeps its own, and shows them if it fails.</summary>
[SetUpFixture]
public sealed class QuietRun
{
    [OneTimeSetUp]
    public void GatherErrors() => Console.SetError(Console.Out);
}
