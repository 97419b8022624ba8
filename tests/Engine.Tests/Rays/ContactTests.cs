/*
 * Checks contacts between colliders, ray queries against them and pointer events on them. Contact
 * tests build boxes, change them and call Step, which gives each trigger a component that notes
 * its contacts and then runs one fixed step. Ray tests ask RaySpace directly without running a
 * frame. The pointer test feeds input events and runs a frame after each. Contacts and pointer
 * steps end up in the shared list notes, whose order is what gets compared.
 */
using System.Numerics;

namespace Kelto.Engine.Tests;

public sealed class ContactTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> notes = [];

    public ContactTests() => world.Single<Contacts>();

    public void Dispose() => world.Dispose();

    [Fact]
    public void ContactsBeginGoOnAndEndAlsoByScaleAlone()
    {
        // The edge spans x from 1.95 to 2.05. The part reaches 0.5 at scale 1 and 2.5 at scale 5,
        // so scaling alone makes and breaks the contact. The first step is silent.
        SceneObject edge = Box("edge", new Vector3(2, 0, 0), new Vector3(0.1f, 4, 4), isTrigger: true);
        SceneObject part = Box("part", Vector3.Zero, Vector3.One);
        Step();
        part.Place.LocalScale = new Vector3(5);
        Step();
        Step();
        part.Place.LocalScale = Vector3.One;
        Step();
        Assert.Equal(["Begun part", "Held part", "Ended part"], notes);
        notes.Clear();
        part.Place.LocalScale = new Vector3(5);
        Step();
        // A part that is destroyed during a contact must still end it, and its name must still be
        // readable then.
        part.DestroyNow();
        Step();
        Assert.Equal(["Begun part", "Ended part"], notes);
        Assert.NotNull(edge.Alive());
    }

    [Fact]
    public void AThinTurnedSlabTouchesOnlyWhatItPassesThrough()
    {
        Box("above", new Vector3(-1, 1, 0), new Vector3(0.4f));
        Box("inside", new Vector3(1, 1, 0), new Vector3(0.4f));
        SceneObject slab = Box("slab", Vector3.Zero, new Vector3(10, 0.01f, 10), isTrigger: true);
        // Turned by 45 degrees, the slab runs through (1, 1) and passes (-1, 1) at a distance of
        // about 1.4. The upright box around it would hold both, so a test of bounds alone would
        // also report "above".
        slab.Place.LocalEuler = new Vector3(0, 0, 45);
        Step();
        Assert.Equal(["Begun inside"], notes);
    }

    [Fact]
    public void RaysFollowMovedScaledAndSwitchedShapes()
    {
        SceneObject part = Box("part", new Vector3(0, 0, 5), Vector3.One);
        var ray = new Ray(new Vector3(3, 0, 0), Vector3.UnitZ);
        Assert.False(RaySpace.Nearest(ray, out _));
        // No frame runs between these changes, so a query must see them at once. The near face is
        // at 5 - 0.5 = 4.5, and at 5 - 1 = 4 when doubled, also with a mirrored x.
        part.Place.Position = new Vector3(3, 0, 5);
        Assert.Equal(4.5f, RaySpace.All(ray).Single().Distance, 4);
        part.Place.LocalScale = new Vector3(-2, 2, 2);
        Assert.Equal(4, RaySpace.All(ray).Single().Distance, 4);
        Assert.False(RaySpace.Nearest(ray, out _, most: 3.9f));
        part.IsOn = false;
        Assert.Empty(RaySpace.All(ray));
    }

    /// <summary>Each triangle is half as large as the one before and lies nearer to the same corner.</summary>
    [Fact]
    public void RaysEndInAMeshThatShrinksTowardsAPoint()
    {
        // The sizes run from 1 down to 2^-119, about 1.5e-36. The first ray goes through where the
        // triangles are so small that their squared sides underflow to zero in a float, and the
        // search must still end.
        Vector3[] points = [.. Enumerable.Range(0, 120).Select(i => MathF.Pow(2, -i))
            .SelectMany(size => new Vector3[] { new(-size, 0, 0), new(-size / 2, 0, 0), new(-size, size, 0) })];
        new SceneObject("shell").Add<MeshCollider>().Mesh = new Mesh { Positions = points, Triangles = [.. Enumerable.Range(0, points.Length)] };
        Assert.False(RaySpace.Nearest(new Ray(new Vector3(-1e-35f, 1e-37f, -1), Vector3.UnitZ), out _));
        Assert.True(RaySpace.Nearest(new Ray(new Vector3(-0.9f, 0.1f, 1), -Vector3.UnitZ), out RayHit hit));
        Assert.Equal(1, hit.Distance, 4);
    }

    [Fact]
    public void AnObjectHearsOfThePointerOnItsCollider()
    {
        bool isCovered = false;
        world.Single<ColliderPointers>().IsCovered = _ => isCovered;
        var eye = new SceneObject("eye");
        eye.Add<Camera>();
        Box("part", new Vector3(0, 0, 5), Vector3.One).Add(new Listener(notes));
        var middle = new Vector2(world.Screen.Width / 2f, world.Screen.Height / 2f);
        Point(InputKind.PointerMoved, middle);
        Point(InputKind.ButtonPressed, middle);
        Point(InputKind.ButtonReleased, middle);
        Point(InputKind.ButtonPressed, middle);
        // Leaving with the button down still brings Released to the part, but no Clicked, as the
        // release happens elsewhere.
        Point(InputKind.PointerMoved, Vector2.Zero);
        Point(InputKind.ButtonReleased, Vector2.Zero);
        Assert.Equal(["Entered", "Pressed", "Released", "Clicked", "Pressed", "Left", "Released"], notes);
        notes.Clear();
        // The callback reads this variable each time it is asked, so the pointer counts as covered
        // from here on.
        isCovered = true;
        Point(InputKind.PointerMoved, middle);
        Assert.Empty(notes);
    }

    private void Point(InputKind kind, Vector2 at)
    {
        world.Input.Add(new InputEvent(kind) { Point = at });
        world.Frame.Run(0.01f);
    }

    private sealed class Listener(List<string> notes) : Component
    {
        protected internal override void Pointer(PointerStep step) => notes.Add(step.ToString());
    }

    private static SceneObject Box(string name, Vector3 at, Vector3 size, bool isTrigger = false)
    {
        var thing = new SceneObject(name);
        thing.Place.Position = at;
        thing.Add(new BoxCollider { Size = size, IsTrigger = isTrigger });
        return thing;
    }

    private void Step()
    {
        // The triggers are copied to an array first because GetOrAdd may add components while the
        // loop runs. It also keeps a trigger from getting a second Noting in later steps.
        foreach (Collider trigger in world.Objects.AllComponents<Collider>().Where(collider => collider.IsTrigger).ToArray())
        {
            trigger.Object.GetOrAdd<Noting>().Notes = notes;
        }

        world.Frame.Run(Frame.FixedSeconds);
    }

    private sealed class Noting : Component
    {
        public List<string> Notes { get; set; } = [];

        protected internal override void Contact(ContactPhase phase, Component other) => Notes.Add($"{phase} {other.Object.Name}");
    }
}
