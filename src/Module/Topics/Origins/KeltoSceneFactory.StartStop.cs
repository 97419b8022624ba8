/*
 * Opens a START_STOP scene from the row that a SingleQzdModelView shows at the moment, copying it
 * field by field into an SSPContent and using its model name as the noun.
 */
namespace Kelto.Module;

/// <summary>The origin and insertion that a view shows, on their own.</summary>
public static partial class KeltoSceneFactory
{
    [MarkSceneFor("START_STOP")]
    private static SingleQzdKeltoScene? CreateSingleQzdScene(BaseModelView view, PPTRkeyMode mode)
    {
        // Another kind of view, or one without a current row, gives null and no scene.
        if (view is not SingleQzdModelView { curQzdInfo: { } row })
        {
            return null;
        }

        var content = new SSPContent
        {
            mod_name = row.mod_name, ch_name = row.ch_name, en_name = row.en_name, load_model_list = row.load_model_list,
            start_model = row.start_model, qr = row.qr, qg = row.qg, qb = row.qb,
            stop_model = row.stop_model, zr = row.zr, zg = row.zg, zb = row.zb,
            start_desc = row.start_desc, stop_desc = row.stop_desc, camera_params = row.camera_params,
        };
        return new SingleQzdKeltoScene(row.mod_name, "START_STOP", null, content, PartGroups.TextWith(row.mod_name), mode);
    }
}
