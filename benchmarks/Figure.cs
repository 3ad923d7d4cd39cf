namespace Coppermere.Benchmarks;

/// <summary>A measurement and its upper limit.</summary>
public sealed record Figure(string Name, double Limit, Func<double> Measure);
