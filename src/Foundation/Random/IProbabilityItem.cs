namespace VelModule.Utility;

/// <summary>Something that is drawn as often as it says.</summary>
public interface IProbabilityItem
{
    /// <summary>Its weight beside the others.</summary>
    int Probability { get; }
}
