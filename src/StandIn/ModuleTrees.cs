namespace Kelto.StandIn;

/// <summary>Trees that modules of the program show as filters or menus, one address for all of them.</summary>
internal static class ModuleTrees
{
    public static void Map(WebApplication app, ActionLibrary actions, Movements movements) => app.OnGet("/corvalis/app/moudleclassify/treeList", ask => Answer.Ok(new
    {
        treeList = ask["module"] switch
        {
            "选择动作" => actions.Filters,
            _ => movements.Filters(ask["module"]),
        },
    }));
}
