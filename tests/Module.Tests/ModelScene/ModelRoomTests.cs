using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>The model stands in the space that panels leave free.</summary>
public sealed class ModelRoomTests
{
    [Fact]
    public void WhatIsChosenRisesAboveTheSheetThatSpeaksOfIt()
    {
        using var body = new OpenBody();
        body.World.Frame.RunMany(40);
        Vector3 pose = body.View.ModelOperatorHandle!.newSceneObject.Place.Position;
        body.Pick("JingGu_L");
        body.World.Frame.RunMany(60);
        float sheet = FreeSpace.Of(body.Scene.UiManager).Top;
        Assert.True(sheet > 200);
        Assert.InRange(LowestOf(body, "JingGu_L"), sheet, body.World.Screen.Height);
        Assert.Equal(pose, body.View.ModelOperatorHandle.newSceneObject.Place.Position);
    }

    [Fact]
    public void InANarrowWindowTheArmsStandBetweenTheTools()
    {
        using var body = new OpenBody();
        body.World.Screen.Resize(800, 2340);
        body.World.Frame.RunMany(60);
        System.Drawing.RectangleF free = FreeSpace.Of(body.Scene.UiManager);
        Camera eye = Camera.Main!;
        float[] across = [.. body.View.CurrentModelData.Values.Where(part => part.isActive)
            .Select(part => eye.ToScreen(part.Object.Get<MeshRenderer>()!.WorldBox.Centre).X)];
        Assert.InRange(across.Min(), free.Left, free.Right);
        Assert.InRange(across.Max(), free.Left, free.Right);
        Assert.True(eye.Framing.Z < 1);
        Vector2 pixel = new(300, 700);
        Assert.Equal(pixel.X, eye.ToScreen(eye.ToWorld(pixel, 4.5f)).X, 0.01f);
        Assert.Equal(pixel.Y, eye.ToScreen(eye.ToWorld(pixel, 4.5f)).Y, 0.01f);
    }

    [Fact]
    public void APanelThatCameAndWentLeavesTheModelWhereItStood()
    {
        using var body = new OpenBody();
        body.Pick("JingGu_L");
        body.World.Frame.RunMany(60);
        Vector3 before = Camera.Main!.Framing;
        BaseModelLayerFunction layers = body.View.Functions.OfType<BaseModelLayerFunction>().First();
        body.Do(() => layers.EnterPanel(null));
        body.Until(() => layers.allMenuDatas is not null, "the layers"); // read beside the frames
        body.World.Frame.RunMany(60);
        Assert.True(Vector3.Distance(before, Camera.Main!.Framing) > 0.1f);
        body.Do(layers.ExitPanel);
        body.World.Frame.RunMany(60);
        Assert.Equal(0, Vector3.Distance(before, Camera.Main!.Framing), 0.01f);
    }

    [Fact]
    public void ARegionFillsTheFreeSpaceAndStaysThereWhileTheUserTurnsIt()
    {
        using var body = new OpenBody();
        body.World.Frame.RunMany(40);
        body.Do(() => body.View.StartNear(body.View.BoxOf(["EGu", "XiaHeGu"])));
        body.World.Frame.RunMany(60);
        System.Drawing.RectangleF free = FreeSpace.Of(body.Scene.UiManager);
        Vector3 head = Camera.Main!.ToScreen(body.View.BoxOf(["EGu", "XiaHeGu"]).Centre);
        Assert.Equal(free.Top + (free.Height / 2), head.Y, 0.05f * free.Height);
        Vector3 framing = Camera.Main!.Framing;
        body.Do(() => body.View.ModelOperatorHandle!.newSceneObject.Place.Turn(Vector3.UnitY, 40));
        body.World.Frame.RunMany(60);
        Assert.Equal(framing, Camera.Main!.Framing);
    }

    [Fact]
    public void ASmallModelFillsAWideWindowToo()
    {
        using var body = new OpenBody("KQMX0001");
        body.World.Screen.Resize(1600, 900);
        body.World.Frame.RunMany(60);
        Box jaws = body.View.GetBounds();
        float height = Camera.Main!.ToScreen(jaws.Centre with { Y = jaws.Max.Y }).Y - Camera.Main.ToScreen(jaws.Centre with { Y = jaws.Min.Y }).Y;
        Assert.InRange(height, 450, 800);
    }

    private static float LowestOf(OpenBody body, string part)
    {
        Box box = body.View.GetModelByName(part)!.Object.Get<MeshRenderer>()!.WorldBox;
        return Camera.Main!.ToScreen(box.Centre with { Y = box.Min.Y }).Y;
    }
}
