/*
 * Declares textbook scenes, left menus and a chapter page that hand their constructor arguments to
 * Pending base classes and add no behaviour of their own. The scenes are tied to their scene types
 * by SceneFor; the chapter page alone keeps something, its catalogue entry.
 */
namespace Kelto.Module;

[StandIn]
[SceneFor("TEXTBOOK_ALL_START_STOP")]
public sealed class TextBookQzdScene(string noun) : PendingScene(noun);

[StandIn]
[SceneFor("TEXTBOOK_PSJ")]
public sealed class TextBookPSJScene(string noun) : PendingScene(noun);

[StandIn]
public sealed class TextBookLeftMenuFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class TextBookGXBzJgQzdPsjLeftMenu(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

[StandIn]
public sealed class TextBookChapterFunction(BaseKeltoScene scene, FunctionID fid, MenuData data, bool active)
    : PendingPage(scene, fid, active)
{
    public MenuData Data { get; set; } = data;
}
