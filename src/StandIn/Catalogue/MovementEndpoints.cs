namespace Kelto.StandIn;

/// <summary>Exercises and yoga poses as the catalogue lists them.</summary>
internal static class MovementEndpoints
{
    public static void Map(WebApplication app, Movements movements)
    {
        app.OnGet("/corvalis/app/kfanimation/list", ask => Answer.Page(movements.Exercises(ask), ask));
        app.OnGet("/corvalis/app/ygasana/pageList", ask => Answer.Page(movements.Poses(ask), ask));
    }
}
