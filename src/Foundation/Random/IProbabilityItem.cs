namespace VelModule.Utility;

public interface IProbabilityItem
{
    /// <summary>Weight, relative to the other items.</summary>
    int Probability { get; }
}
