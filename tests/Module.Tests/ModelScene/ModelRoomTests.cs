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

    private static float LowestOf(OpenBody body, string part)
    {
        Box box = body.View.GetModelByName(part)!.Object.Get<MeshRenderer>()!.WorldBox;
        return Camera.Main!.ToScreen(box.Centre with { Y = box.Min.Y }).Y;
    }
}
