namespace Coppermere.Benchmarks;

/// <summary>Something measured, and the most that it may come to.</summary>
public sealed record Figure(string Name, double Limit, Func<double> Measure);
