using Dovudaz.BaseSerializer;

namespace Dovudaz;

/// <summary>Sections of a tall level, each with its own goals.</summary>
public class CameraGlobalSetting(IGameInitializer initializer)
    : GlobalSettingWithParameter<CameraParameter>(GlobalSettingIndex.CAMERA, initializer, new() { CameraDetails = [] })
{
    public static List<CameraDetailParameter>? SectionsOf(IGameController controller) =>
        controller.GetGlobalSetting<CameraGlobalSetting>(GlobalSettingIndex.CAMERA)?.Parameter.CameraDetails;

    /// <inheritdoc cref="SectionsOf(IGameController)"/>
    public static List<CameraDetailParameter> SectionsOf(LevelData level) =>
        level.GlobalSettings?.OfType<CameraGlobalSetting>().FirstOrDefault()?.Parameter.CameraDetails ?? [];

    public override void InitializeAfterLoad(IGameController controller)
    {
        foreach (var camera in Parameter.CameraDetails ??= [])
        {
            camera.InitialX = camera.X;
            camera.InitialY = camera.Y;
            var tiles = controller.Tiles.FindAll(camera.IsInsideCamera);
            foreach (var mission in camera.Missions) mission?.AfterInitialize(controller, tiles);
        }
    }
}
