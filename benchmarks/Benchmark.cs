namespace Coppermere.Benchmarks;

/// <summary>A benchmark: the value that it measures, and the upper limit for this value.</summary>
public sealed record Benchmark(string Name, double Limit, Func<double> Measure);
