namespace VelModule.Lynxwood;

/// <summary>Hears how far a change of the scene has got.</summary>
public interface IChangeScene
{
    /// <param name="progress">From 0 to 1.</param>
    void OnChangeSceneUpdate(float progress);

    /// <summary>The old scene is gone.</summary>
    void OnChangeSceneComplete();
}
