namespace VovUzorudid.Store;

/// <summary>Settings of <see cref="HardLevelBundle"/>.</summary>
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
