namespace VelModule.Thornback;

/// <summary>When a marked member receives its implementation.</summary>
public enum ReceiveInterfaceLoadType
{
    InitializeOnLoad = -1,
    AfterSceneLoad = 0,
    BeforeSceneLoad = 1,
    AfterAssembliesLoaded = 2,
    BeforeSplashScreen = 3,

    /// <summary>The earliest moment: before all others in this list.</summary>
    SubsystemRegistration = 4,
}
