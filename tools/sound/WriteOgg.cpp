/*
 * Encodes the two channels as Ogg Vorbis. Samples go to the encoder in batches, which yields
 * blocks, then packets, then pages that are written as soon as they are full. The encoder is fed
 * until a packet reaches the true length and is marked as the last.
 */
#include "Mix.h"
#include <algorithm>
#include <fstream>
#include <stdexcept>
#include <vorbis/vorbisenc.h>

static constexpr float Quality = 0.4f;

static void WritePage(std::ofstream& out, const ogg_page& page) {
    out.write(reinterpret_cast<const char*>(page.header), page.header_len);
    out.write(reinterpret_cast<const char*>(page.body), page.body_len);
}

// Both sides must be equally long, and a looping sound needs at least one frame, since positions
// wrap by its length.
void WriteOgg(const Stereo& sound, bool loops, const std::string& file) {
    std::ofstream out(file, std::ios::binary);
    vorbis_info info;
    vorbis_comment comment;
    vorbis_dsp_state state;
    vorbis_block block;
    ogg_stream_state stream;
    ogg_page page;
    ogg_packet packet, comments, codebooks;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, SampleRate, Quality)) throw std::runtime_error("cannot encode");
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&state, &info);
    vorbis_block_init(&state, &block);
    ogg_stream_init(&stream, 1);
    vorbis_analysis_headerout(&state, &comment, &packet, &comments, &codebooks);
    // Flushing closes the page after the headers, so that the sound starts on a new one.
    for (auto* header : {&packet, &comments, &codebooks}) ogg_stream_packetin(&stream, header);
    while (ogg_stream_flush(&stream, &page)) WritePage(out, page);

    // The codec is inexact at the very end, which would click where a piece begins anew. So it is given
    // more than there is, and the last packet says where the sound really ends.
    ogg_int64_t frames = ogg_int64_t(sound.left.size());
    for (size_t at = 0; !ogg_stream_eos(&stream);) {
        constexpr int Count = 1024;
        float** buffer = vorbis_analysis_buffer(&state, Count);
        for (int i = 0; i < Count; i++, at++) {
            // Beyond the end a loop is fed its own beginning and an effect silence.
            bool silent = !loops && at >= sound.left.size();
            buffer[0][i] = silent ? 0 : sound.left[at % sound.left.size()];
            buffer[1][i] = silent ? 0 : sound.right[at % sound.left.size()];
        }
        vorbis_analysis_wrote(&state, Count);
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                // Packets after the last one are still taken from the encoder, but dropped.
                if (ogg_stream_eos(&stream)) continue;
                packet.e_o_s = packet.granulepos >= frames;
                // A last packet reaching 44200 in a sound of 44000 frames is marked 44000, and
                // players leave out the rest.
                packet.granulepos = std::min(packet.granulepos, frames);
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) WritePage(out, page);
            }
        }
    }
    while (ogg_stream_flush(&stream, &page)) WritePage(out, page);
    // Cleared in reverse order, because block and state still refer to what was set up before
    // them.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    // Closing writes what is still buffered, so the check sees late failures as well as a file
    // that never opened.
    out.close();
    if (!out) throw std::runtime_error("cannot write " + file);
}
