/*
 * Draws the given meshes with Raylib in a window of its own and returns the shortest frame time in
 * milliseconds. Measure opens the window first, because uploading needs its graphics context, then
 * times Draw and closes the window. The caller must put its own context back afterwards.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Kelto.Engine;
using Raylib_cs;
using Mesh = Kelto.Engine.Mesh;

namespace Kelto.Bench;

/// <summary>The same meshes and placements through a well-known small library.</summary>
internal static unsafe class RaylibScene
{
    public static double Measure(int width, int height, IReadOnlyList<(Mesh Mesh, Matrix4x4 Place)> parts, int frames)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(width, height, "bench");
        Raylib_cs.Mesh[] meshes = [.. parts.Select(part => Upload(part.Mesh))];
        Raylib_cs.Material material = Raylib.LoadMaterialDefault();
        var camera = new Camera3D(Vector3.Zero, -Vector3.UnitZ, Vector3.UnitY, 27, CameraProjection.Perspective);
        float angle = 0;
        double time = Stopwatches.Shortest(frames, Draw);
        Raylib.CloseWindow();
        return time;

        void Draw()
        {
            angle += 0.01f;
            // Moves the body's axis from -4.5 to the origin, turns it there and moves it back,
            // read from left to right. A point at (0, 0, -4.5) goes to the origin and returns
            // unchanged, so the body spins on the spot.
            Matrix4x4 turn = Matrix4x4.CreateTranslation(0, 0, 4.5f) * Matrix4x4.CreateRotationY(angle) * Matrix4x4.CreateTranslation(0, 0, -4.5f);
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Color.White);
            Raylib.BeginMode3D(camera);
            for (int i = 0; i < meshes.Length; i++)
            {
                // The placement applies first, then the turn. Raylib keeps the translation in the
                // last column and System.Numerics in the last row, hence the transposing.
                Raylib.DrawMesh(meshes[i], material, Matrix4x4.Transpose(parts[i].Place * turn));
            }

            Raylib.EndMode3D();
            Raylib.EndDrawing();
        }
    }

    private static Raylib_cs.Mesh Upload(Mesh from)
    {
        // Indices are narrowed to 16 bits, so a mesh may have at most 65,536 corners.
        var mesh = new Raylib_cs.Mesh
        {
            VertexCount = from.Positions.Length,
            TriangleCount = from.Triangles.Length / 3,
            Vertices = (float*)Copy<Vector3>(from.Positions),
            Normals = (float*)Copy<Vector3>(from.Normals),
            Indices = (ushort*)Copy<ushort>([.. from.Triangles.Select(corner => (ushort)corner)]),
        };
        // Takes the mesh by reference and writes the ids of its buffers into it, so it must run
        // before the struct is returned.
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    /// <summary>The library frees the memory itself.</summary>
    private static void* Copy<T>(T[] values)
        where T : unmanaged
    {
        // The size is in bytes: 100 Vector3 of 12 bytes need 1,200.
        int size = values.Length * sizeof(T);
        void* copy = Raylib.MemAlloc((uint)size);
        MemoryMarshal.AsBytes(values.AsSpan()).CopyTo(new Span<byte>(copy, size));
        return copy;
    }
}
