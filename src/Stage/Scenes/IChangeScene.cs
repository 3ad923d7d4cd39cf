namespace VelModule.Lynxwood;

/// <summary>Hears how far a change of the scene has got.</summary>
public interface IChangeScene
{
    /// <summary>What the progress takes at least: there may be something to read.</summary>
    float LeastSeconds => 2;

    /// <param name="progress">From 0 to 1.</param>
    void OnChangeSceneUpdate(float progress);

    /// <summary>The old scene is gone.</summary>
    void OnChangeSceneComplete();
}
