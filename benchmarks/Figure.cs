namespace Coppermere.Benchmarks;

/// <summary>A benchmark: the value that it measures, and the upper limit for this value.</summary>
public sealed record Figure(string Name, double Limit, Func<double> Measure);
