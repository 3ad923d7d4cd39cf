namespace VovUzorudid.Store;

/// <summary>Decides how long <see cref="HardLevelBundle"/> isn't offered again after it was shown or bought.</summary>
public interface IHardLevelBundleInitializer
{
    int ExposeIntervalSecondsByPurchase { get; }

    int ExposeIntervalSecondsByExposure { get; }
}

/// <inheritdoc/>
public sealed class HardLevelBundleInitializer : IHardLevelBundleInitializer
{
    public int ExposeIntervalSecondsByPurchase => 24 * 60 * 60;

    public int ExposeIntervalSecondsByExposure => 15 * 60;
}
